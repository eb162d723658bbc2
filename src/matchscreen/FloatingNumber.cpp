#include "matchscreen/FloatingNumber.h"

#include "cardmodel/OrvantaCard.h"
#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "engine/text/TextMesh.h"
#include "match/GameModel.h"

using namespace engine;
using Kind = MatchScreen::Float;

namespace {

constexpr int ABOVE_EFFECTS = 70;
constexpr float RISE = 1.8f, GROWTH = 0.5f;
constexpr float HELD_UP = 3;  // above the table; a fighter flies lower
constexpr Color LOST = Hex(0xff3b30), GAINED = Hex(0x4dff5e);

}  // namespace

void FloatingNumber::Show(CardObject& card, int number, Kind kind) {
    const bool isGain = kind == Kind::Healing || kind == Kind::HealthGain;
    const bool isHero = card.cardScript->IsHero();
    const glm::vec3 corner = !isHero ? glm::vec3(-0.3f, 0.1f, 1.45f) : glm::vec3(isGain ? -0.9f : -2.1f, 0.1f, 2.7f);

    // A card before the camera, or on its way back, is hurt at its place.
    const glm::vec3 now = card.GetTransform().Position(), place = now.y > HELD_UP ? card.RestPosition() : now;

    SceneObject* object = SceneObject::Create("HealNumber");
    object->Add<SortingGroup>()->sortingOrder = ABOVE_EFFECTS;
    if (const Camera* camera = Camera::Main()) object->transform.SetRotation(camera->GetTransform().Rotation());
    auto* text = object->Add<TextMesh>();
    text->text = std::to_string(number);
    text->style = {.font = "digits",
                   .size = 3.2f * TextMesh::UNITS,
                   .bold = true,
                   .wrap = false,
                   .align = TextAlign::Center,
                   .outline = 2,
                   .tags = false};
    text->style.color = isGain ? GAINED : LOST;
    auto* floating = object->Add<FloatingNumber>();
    floating->card = &card;
    floating->from = place + corner;
    floating->seconds = kind == Kind::Damage || kind == Kind::Healing ? 2 : 1;
    object->transform.SetPosition(floating->from);
}

bool FloatingNumber::IsRising(const CardObject& card) {
    for (const FloatingNumber* number : All())
        if (number->card.Get() == &card && number->boardAge < number->seconds) return true;
    return false;
}

void FloatingNumber::OnFrame(float boardSeconds) {
    boardAge += boardSeconds;
    age += Clock::UnscaledDeltaTime() / seconds;
    if (age >= 1) return World::Get().Destroy(&Owner());
    Transform& at = Owner().transform;
    at.SetPosition(from - glm::vec3(0, 0, RISE * age));
    at.SetLocalScale(glm::vec3(1 + GROWTH * age));
    Get<TextMesh>()->color.a = std::min(1.f, (1 - age) / 0.75f);
}
