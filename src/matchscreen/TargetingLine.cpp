#include "matchscreen/TargetingLine.h"

#include "core/CachedResources.h"
#include "engine/Collider.h"
#include "engine/Input.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "match/GameModel.h"
#include "matchscreen/CardObject.h"

using namespace engine;

namespace {

enum Part : size_t { Halo, Arrows };  // the line's materials
constexpr Color ATTACK_HALO = Hex(0xff2a1a, 0.8f), ATTACK_ARROWS = Hex(0xff9080), ARROWS = Hex(0xb8dcff);
constexpr float ARROW_LENGTH = 3, ARROW_SPEED = 1.2f;  // of the board, and a second
constexpr float RING_SPIN = 60;

glm::vec3 Curve(float t, const glm::vec3& from, const glm::vec3& middle, const glm::vec3& to) {
    return (1 - t) * (1 - t) * from + 2 * t * (1 - t) * middle + t * t * to;
}

}  // namespace

TargetingLine* TargetingLine::Create(SceneObject& card, bool isAttack) {
    SceneObject* object = Instantiate("Targeting", &card);
    auto* line = object->Get<TargetingLine>();
    line->tip = card.transform.Position() + glm::vec3(0, line->yOffset, 0);
    auto* renderer = object->Get<LineRenderer>();
    Material& arrows = renderer->OwnMaterial(Arrows);
    arrows.kind = MaterialKind::Additive;
    arrows.texture = CachedResources::Load<Texture>("vfx/targeting_line");
    arrows.color = isAttack ? ATTACK_ARROWS : ARROWS;
    if (isAttack) {
        renderer->OwnMaterial(Halo).color = ATTACK_HALO;
        object->Child("target")->Get<Renderer>()->OwnMaterial().color = ATTACK_ARROWS;
        object->Child("origin")->Get<Renderer>()->OwnMaterial().color = ATTACK_HALO;
    }
    return line;
}

void TargetingLine::PointAt(SceneObject& target, float seconds) {
    isFixed = true;
    end = &target;
    tipBefore = tip;
    flight = seconds;
    flown = 0;
}

void TargetingLine::OnLateFrame(float seconds) {
    if (!isFixed) FollowPointer();
    if (Owner().IsDestroyed()) return;
    const bool isOnCard = end && end->Get<CardObject>();
    if (isOnCard) {
        flown += seconds;
        const glm::vec3 place = end->transform.Position() + glm::vec3(0, yOffset, 0);
        tip = flown < flight ? glm::mix(tipBefore, place, flown / flight) : place;
    }
    Draw(seconds);
}

void TargetingLine::FollowPointer() {
    const Input& input = Input::Get();
    const bool isHeld = input.IsHeld(MouseButton::Left), isReleased = input.WasReleased(MouseButton::Left);
    const Camera* camera = Camera::Main();
    if (!camera || (!isHeld && !isReleased)) return;
    const auto hit = Raycast(camera->RayThrough(input.MousePosition()));
    if (!hit || hit->collider->Owner().tag != AIMABLE) return;
    if (isHeld) {
        end = &hit->collider->Owner();
        tip = hit->point + glm::vec3(0, yOffset, 0);
    } else if (end) {
        OnDragEnd();
    }
}

// With several targets it stays, while the next line is drawn.
void TargetingLine::OnDragEnd() {
    const GameData& data = GameModel::Data();
    if (!data.IsMultipleTargets || data.TargetsNeeded <= 0) return World::Get().DestroyNow(&Owner());
    isFixed = true;
}

void TargetingLine::Draw(float seconds) {
    const glm::vec3 from = Owner().Parent()->transform.Position() + glm::vec3(0, yOffset, 0);
    const float length = glm::distance(from, tip);
    const glm::vec3 middle = from + (tip - from) / 6.f + glm::vec3(0, length / 4, -length / 3);
    auto* renderer = Get<LineRenderer>();
    renderer->points.resize(POINTS);
    for (int i = 0; i < POINTS; ++i) renderer->points[size_t(i)] = Curve(float(i) / POINTS, from, middle, tip);
    Material& arrows = renderer->OwnMaterial(Arrows);
    arrows.textureScale.x = std::max(1.f, length / ARROW_LENGTH);
    arrows.textureOffset.x = std::fmod(arrows.textureOffset.x - ARROW_SPEED * seconds, 1.f);

    Owner().Child("origin")->transform.SetPosition(from);
    Transform& ring = Owner().Child("target")->transform;
    ring.SetPosition(tip);
    ring.Rotate({0, RING_SPIN * seconds, 0});
}

void TargetingLine::Describe(Type<TargetingLine>& type) { FIELD(yOffset); }
