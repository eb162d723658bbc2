#include "cardmodel/SpecificCard.h"
#include "core/AudioManager.h"
#include "core/base/CoroutineManager.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "matchscreen/CardEffects.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/Playmat.h"
#include "matchscreen/VisualEffect.h"
#include "session/GameManager.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

constexpr float FLIGHT = 0.5f, PAUSE_AFTER = 2;  // seconds at the slowest speed
constexpr glm::vec3 ABOVE{0, 1, 0};

AttackTypeEnum WeaponOf(Card striker) {
    const Card weapon = GameModel::GetWeapon(striker);
    return weapon ? weapon->AttackType : striker->AttackType;
}

const char* SoundOf(AttackTypeEnum type) {
    switch (type) {
        case AttackTypeEnum::Sword:
            return "sword attack";
        case AttackTypeEnum::Bow:
            return "bow attack";
        case AttackTypeEnum::Arcane:
            return "arcane attack";
        case AttackTypeEnum::Electric:
            return "electric attack";
        case AttackTypeEnum::Ice:
            return "ice attack";
        case AttackTypeEnum::Fire:
            return "fire attack";
        default:
            return "blunt attack";
    }
}

bool MayStrike(Card striker, Card struck, bool isStrikeBack) {
    if (!GameModel::StillInPlayAndAlive(striker) || !GameModel::StillInPlayAndAlive(struck) ||
        GameModel::Data().AbortCombat)
        return false;
    if (striker->IsHero() && !GameModel::GetWeapon(striker) && striker->Attack <= 0) return false;
    return !isStrikeBack || striker->CanDefend();
}

void FlyTo(Card striker, Card struck) {
    CardObject *from = CardObject::Of(striker), *to = CardObject::Of(struck);
    if (!from || !to) return;
    SceneObject* body = &from->Owner();
    from->Release();
    sTween::stop(body);
    body->SetParent(nullptr);
    sTween::moveTo(body, FLIGHT, 0, to->GetTransform().LocalPosition() + ABOVE, EasingType::easeInCubic);
}

// Unless the strike sent it elsewhere.
void FlyHome(Card striker) {
    CardObject* object = CardObject::Of(striker);
    if (!object || !GameModel::StillInPlayAndAlive(striker)) return;
    object->Release();
    object->Place({striker->IsHero() ? Playmat::HeroLocation(striker) : Playmat::AlliesLocation(striker),
                   {0, 0, 0},
                   Playmat::ScaleOf(striker)},
                  FLIGHT);
}

// One routine from start to end: an error in one that it waited for would end it, too.
Routine Show(MatchScreen::AttackShow show) {
    Gameplay* game = Gameplay::Instance();
    try {
        // A trap that the attack has sprung is read first. If it has killed somebody, the block lasts as long as the
        // attack itself.
        if (game->clickedCard && game->clickedCard->IsA(CardSubTypeEnum::Trap) && game->blockedInputCountdown > 0)
            co_yield game->blockedInputCountdown;
        // The player may have chosen the target while he looked at it; then it is on its way back.
        const CardObject* target = CardObject::Of(show.target);
        const bool wasLookingAtCard =
            (game->clickedCard && CardObject::Of(game->clickedCard)) || (target && !target->IsAtRestPosition());
        game->HideCard();
        for (const Card fighter : {show.attacker, show.target})
            if (CardObject* object = CardObject::Of(fighter)) {
                object->Release();
                sTween::stop(&object->Owner());
            }
        if (wasLookingAtCard) game->UpdateHand(true);
        game->BlockInput(true);
        co_yield NextFrame;
        co_yield wasLookingAtCard ? 0.5f : 0.1f;
        Clock::SetTimeScale(GameManager::gameSpeed);
        for (const bool isStrikeBack : {show.targetStrikesFirst, !show.targetStrikesFirst}) {
            const Card striker = isStrikeBack ? show.target : show.attacker,
                       struck = isStrikeBack ? show.attacker : show.target;
            if (!MayStrike(striker, struck, isStrikeBack)) continue;
            const AttackTypeEnum weapon = WeaponOf(striker);
            FlyTo(striker, struck);
            AudioManager::PlaySound(SoundOf(weapon), 1, 1, 0.2f);
            co_yield FLIGHT;
            isStrikeBack ? show.strikeBack() : show.strike();
            if (CardObject* object = CardObject::Of(struck))
                VisualEffect::Play(EffectLook::OfHit(weapon), &object->Owner());
            FlyHome(striker);
            co_yield PAUSE_AFTER;
        }
    } catch (const std::exception& error) {
        Log::Error("An attack can't be shown: {}", error.what());
    }
    Clock::SetTimeScale(1);
    game->BlockInput(false);
    show.cleanUp();
    // The clean-up may have begun the next attack, or ended the match.
    if (!GameModel::Data().DoingAttackAnimation)
        Guarded("The board after an attack", [game] { game->UpdateHand(true); });
}

}  // namespace

bool CardEffects::ShowAttack(const MatchScreen::AttackShow& show) {
    Gameplay* game = Gameplay::Instance();
    if (!game || !CardObject::Of(show.attacker) || !CardObject::Of(show.target)) return false;
    CoroutineManager::Start(Show(show), Ref(game));
    return true;
}
