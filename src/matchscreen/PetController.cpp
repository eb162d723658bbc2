#include "matchscreen/PetController.h"

#include <fmt/format.h>

#include <cmath>
#include <numbers>

#include "core/CachedResources.h"
#include "core/base/CoroutineManager.h"
#include "engine/Collider.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/render/Renderer.h"
#include "presentation/DelayedLoadTexture.h"

using namespace engine;

namespace {

constexpr float PI = std::numbers::pi_v<float>;
constexpr float TRICK_SECONDS = 1.4f, HIT_SECONDS = 0.9f;
constexpr int HITS = 3;
constexpr glm::vec2 SIZE{4.6f, 6.4f};

// The pet's picture, cut out along its oval frame. It stands on its object's place.
class PetPicture final : public Renderer {
public:
    void Draw(const Camera&) override {
        constexpr int EDGES = 32;
        constexpr glm::vec2 PIXELS{512, 710};
        constexpr float RADIUS = 235, STRAIGHT = 100;  // of the frame, in pixels
        const glm::mat4& world = GetTransform().LocalToWorld();
        const auto corner = [&](glm::vec2 fromMiddle) {
            const glm::vec2 uv = fromMiddle / PIXELS + 0.5f;
            return Graphics::Vertex{glm::vec3(world * glm::vec4((uv - glm::vec2(0.5f, 0)) * SIZE, 0, 1)), uv,
                                    OwnMaterial().color};
        };
        const auto rim = [&](int i) {
            const float angle = (float(i) + 0.5f) * 2 * PI / EDGES;
            return corner(
                {RADIUS * std::cos(angle), RADIUS * std::sin(angle) + (std::sin(angle) > 0 ? STRAIGHT : -STRAIGHT)});
        };
        for (int i = 0; i < EDGES; i += 2)
            Graphics::Get().Quad(*OwnMaterial().texture, {corner({0, 0}), rim(i), rim(i + 1), rim(i + 2)});
    }
};

Routine CreatePet(std::string name, Ref<SceneObject> parent) {
    co_yield DelayedLoadTexture::Arrival(std::vector(1, name), "512");
    const TexturePtr picture = DelayedLoadTexture::Find(name);
    if (!picture) {
        Log::Error("Failed to create {}: it has no picture", name);
        co_return;
    }
    SceneObject* pet = SceneObject::Create(name, parent.Get());
    auto* collider = pet->Add<Collider>();
    collider->size = {SIZE, 0};
    collider->center = {0, SIZE.y / 2, 0};

    auto* shadow = SceneObject::Create("Shadow", pet)->Add<PlaneRenderer>();
    shadow->size = {6, 3};
    shadow->OwnMaterial().texture = CachedResources::Load<Texture>("vfx/sprites/glow");
    shadow->OwnMaterial().color = {0, 0, 0, 0.6f};
    SceneObject::Create("Body", pet)->Add<PetPicture>()->OwnMaterial().texture = picture;
    pet->Add<PetController>();
}

}  // namespace

void PetController::Load(int number, SceneObject& parent) {
    CoroutineManager::Start(CreatePet(fmt::format("pet{:03}", number), &parent), Ref(&parent));
}

void PetController::OnStart() {
    idleRandom = idleTime + Random::Range(-idleRandomRange, idleRandomRange);
    moveTime += Random::Range(-idleRandomRange, idleRandomRange);
    // It leans towards the player's eyes.
    if (const Camera* camera = Camera::Main()) Owner().transform.SetRotation(camera->GetTransform().Rotation());
    paths = Owner().Parent()->Child("Paths");
    if (paths && !paths->Children().empty())
        return Owner().transform.SetPosition(paths->Children().back()->transform.Position());
    idleTime = 4;
    idleRandomRange = 1;
}

void PetController::Play(Clip next) {
    clip = next;
    clipAge = 0;
}

void PetController::PlayHit() {
    if (!IsIdle() && !IsWalking()) return;
    hit = Random::Range(0, HITS);
    Play(Clip::Hit);
}

void PetController::OnFrame(float seconds) {
    clipAge += seconds;
    if ((clip == Clip::Trick && clipAge >= TRICK_SECONDS) || (clip == Clip::Hit && clipAge >= HIT_SECONDS))
        Play(Clip::Idle);
    if (IsWalking()) Walk(seconds);
    Pose();
    if (!IsIdle()) return;
    if (clip == Clip::Idle && (idleCounter += seconds) >= idleRandom) {
        idleCounter = 0;
        idleRandom = idleTime + Random::Range(-idleRandomRange, idleRandomRange);
        Play(Clip::Trick);
    }
    if ((moveCounter += seconds) < moveTime) return;
    moveCounter = 0;
    if (paths && !paths->Children().empty()) Play(Clip::Walk);
}

void PetController::Walk(float seconds) {
    const glm::vec3 to = paths->Children()[nextPath]->transform.Position(), way = to - Owner().transform.Position();
    const float step = speed * seconds;
    if (glm::length(way) > step)
        return Owner().transform.SetPosition(Owner().transform.Position() + glm::normalize(way) * step);
    Owner().transform.SetPosition(to);
    nextPath = (nextPath + 1) % paths->Children().size();
    Play(Clip::Idle);
}

void PetController::Pose() {
    float lift = 0, tilt = 0, stretch = 0;
    switch (clip) {
        case Clip::Idle:  // breathes
            stretch = 0.015f * std::sin(clipAge * 2);
            break;
        case Clip::Trick:  // hops twice
            lift = 0.7f * std::abs(std::sin(clipAge / TRICK_SECONDS * 2 * PI));
            break;
        case Clip::Walk:  // waddles
            lift = 0.25f * std::abs(std::sin(clipAge * 7));
            tilt = 5 * std::sin(clipAge * 7);
            break;
        case Clip::Hit: {  // shakes, rolls over or ducks
            const float way = clipAge / HIT_SECONDS;
            if (hit == 0)
                tilt = 14 * std::sin(way * 6 * PI) * (1 - way);
            else if (hit == 1)
                lift = 1.6f * std::sin(way * PI), tilt = 20 * std::sin(way * 2 * PI);
            else
                stretch = -0.3f * std::sin(way * PI);
            break;
        }
    }
    Transform& body = Owner().Child("Body")->transform;
    body.SetLocalPosition({0, lift, 0});
    body.SetLocalEuler({0, 0, tilt});
    body.SetLocalScale({1 - stretch / 2, 1 + stretch, 1});
}
