#include "matchscreen/CardEffects.h"

#include "core/AudioManager.h"
#include "core/CachedResources.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/Motion.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/FloatingNumber.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/VisualEffect.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

// From the lowest to the highest on a card: what covers it all lies below what is a sign.
constexpr std::string_view OVERLAYS[] = {
    "RainDelay",   "Stealth",    "Shroud",     "Altitude",    "Ice",
    "Poison",      "Flames",     "Webs",       "CursePriest", "Disabled",
    "Stoned",      "Distracted", "CantAttack", "CantDefend",  "AbilityExhaustedFull",
    "AbilityLost", "Activated"};
constexpr int FIRST_ORDER = 5;
constexpr float STEP = 0.01f, WHILE_READING = 0.25f;  // how much of a status lies over a text
constexpr glm::vec2 CARD_SIZE{34.4f, 47.67f};

std::string_view NameOf(std::string_view name) { return name.starts_with("vfx/") ? name.substr(4) : name; }

SceneObject* AddOverlay(CardObject& card, std::string_view name) {
    const auto picture = CachedResources::Load<Texture>("vfx/overlays/" + std::string(name));
    if (!picture) {
        Log::Error("Unable to find vfx: {}", name);
        return nullptr;
    }
    const int order = int(std::find(std::begin(OVERLAYS), std::end(OVERLAYS), name) - std::begin(OVERLAYS));
    SceneObject* overlay = SceneObject::Create(std::string(name), card.cardItems.Get());
    overlay->transform.SetLocalPosition({0, STEP, 0});
    auto* plane = overlay->Add<PlaneRenderer>();
    plane->size = CARD_SIZE;
    plane->sortingOrder = FIRST_ORDER + order;
    plane->OwnMaterial().texture = picture;
    if (card.IsHeldUp()) plane->OwnMaterial().color.a = WHILE_READING;
    return overlay;
}

}  // namespace

void CardEffects::Start(CardObject& card, std::string_view name) {
    name = NameOf(name);
    if (!card.cardItems->Child(name)) AddOverlay(card, name);
}

void CardEffects::Stop(CardObject& card, std::string_view name) {
    // At once: it may start again in this frame.
    if (SceneObject* overlay = card.cardItems->Child(NameOf(name))) World::Get().DestroyNow(overlay);
}

void CardEffects::Reveal(CardObject& card) {
    for (const std::string_view name : OVERLAYS)
        if (SceneObject* overlay = card.cardItems->Child(name))
            overlay->Get<Renderer>()->OwnMaterial().color.a = card.IsHeldUp() ? WHILE_READING : 1;
}

void CardEffects::ShowFloatingNumber(CardObject& card, int number, MatchScreen::Float kind) {
    FloatingNumber::Show(card, number, kind);
}

bool CardEffects::HasFloatingNumber(const CardObject& card) { return FloatingNumber::IsRising(card); }

void CardEffects::ShowActivated(CardObject& card) {
    constexpr float SECONDS = 1;
    if (card.IsHeldUp()) return;  // its text is being read
    SceneObject* overlay = AddOverlay(card, "Activated");
    if (!overlay) return;
    sTween::fadeTo(overlay, SECONDS, 0.3f, 0.f);
    World::Get().Destroy(overlay, SECONDS + 0.3f);
}

void CardEffects::ShowFall(CardObject& hero) {
    SceneObject* body = &hero.Owner();
    hero.Release();
    sTween::stop(body);
    VisualEffect::Play(*EffectLook::Of(Effects::EffectTypeEnum::FireCloud), body);
    AudioManager::PlaySound("destroyed");
    sTween::rotateTo(body, SECONDS_OF_A_FALL, 0.2f, 0.f, 14.f, 180.f, EasingType::easeInCubic);
    ValueTween::Start(*body, 1, 0.15f, SECONDS_OF_A_FALL, EasingType::linear, [&hero](float light) {
        hero.Get<CardComposite>()->SetTint({light, light * light, light * light, 1});
    });
}

void CardEffects::Do(Effects::EffectTypeEnum effect, CardObject* target) {
    if (!GamePrefs::GetInt("cardEffectAnimations", 1)) return;
    const EffectLook* look = EffectLook::Of(effect);
    if (!look) return Log::Error("Unable to find vfx: {}", int(effect));
    Gameplay* game = Gameplay::Instance();
    game->UpdateHand(true);
    game->BlockInput(look->seconds + 0.5f);
    VisualEffect::Play(*look, target ? &target->Owner() : nullptr);
}
