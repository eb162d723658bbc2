#include "matchscreen/PlayerController.h"

#include "cardmodel/SpecificCard.h"
#include "core/base/Loc.h"
#include "match/MoveSteps.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/MatchHud.h"
#include "session/GameManager.h"

using Moves = MatchRecord::MoveTypeEnum;

namespace {

Gameplay& Game() { return *Gameplay::Instance(); }
MatchHud& Hud() { return *Game().hud; }
void Record(Moves move, Card card = Card(), bool isSubMove = false) {
    GameModel::Record().RecordMove(move, card, isSubMove);
}

bool Take(bool& press) {
    if (!press) return false;
    press = false;
    GameManager::PressedGUIButton("click");
    return true;
}

// The card that is looked at, once it stands still and may be chosen.
bool IsReady(Card card) { return card && !Game().IsMoving(card) && GameModel::Data().HighlightedCards.Contains(card); }

// Still in the hand, or between hand and play.
bool IsBeingCast(Card card) {
    return (card->IsAlly() && !GameModel::AlliesContains(card)) || (card->IsItem() && !GameModel::ItemsContains(card));
}

}  // namespace

void PlayerController::UpdateGUI() {
    if (!Game().hud || Game().IsInputBlocked() || !Game().CanDrawOtherGUI() || GameModel::IsSimulating() ||
        GameModel::Data().DoingAttackAnimation || pauseDelay > 0)
        return;
    switch (GameModel::CurGameState()) {
        case GameState::mulligan:
            return Mulligan();
        case GameState::sacrifice:
            return Sacrifice();
        case GameState::action:
            return Action();
        case GameState::target:
            return Target();
        default:
            return;
    }
}

void PlayerController::Mulligan() {
    if (Game().clickedCard || CardBrowser::Open()) return;
    const auto choose = [this](Card hero) {
        Record(Moves::mulligan, hero);
        GameController::Mulligan(hero);
    };
    if (GameModel::TurnCounter() == 0) return choose(Card());  // who begins keeps the hand
    Hud().ShowButton(Hud().buttonBR1Red, Loc::T("SKIP"));
    Hud().ShowButton(Hud().buttonBR2Red, Loc::T("GAME_PHASE_MULLIGAN"));
    if (Take(Hud().button1Pressed))
        choose(Card());
    else if (Take(Hud().button2Pressed))
        choose(GameModel::GetHero());
}

void PlayerController::Sacrifice() {
    doingAllAttack = false;  // the clock may have ended the last turn amid it
    const Card card = Game().clickedCard;
    if (!card && !CardBrowser::Open()) {
        Hud().ShowButton(Hud().buttonBR2Red, Loc::T("SKIP"));
        if (!Take(Hud().button2Pressed)) return;
        Record(Moves::sacrifice);
        MoveSteps::SkipSacrifice();
    } else if (IsReady(card)) {
        Hud().ShowButton(Hud().buttonMiddleRed, Loc::T("SACRIFICE"));
        if (!Take(Hud().button1Pressed)) return;
        Record(Moves::sacrifice, card);
        SacrificeCard(card);
    }
}

void PlayerController::Action() {
    const auto attack = [this](Card attacker) {
        Record(Moves::attack, attacker);
        StartAttack(attacker);
    };
    if (doingAllAttack) {
        if (const Card next = GetNextAllAttacker()) return attack(next);
        doingAllAttack = false;
    }
    const Card card = Game().clickedCard, queued = GameModel::Data().queuedClickedCard;
    if (queued) {
        if (!Game().IsMoving(queued)) CastQueued(queued);
        return;
    }
    if (card) {
        if (IsReady(card)) OfferMovesOf(card);
        return;
    }
    if (CardBrowser::Open() || !Game().IsAnimationsDone()) return;
    Hud().ShowButton(Hud().buttonBR1, Loc::T("END TURN"));
    if (Take(Hud().button1Pressed)) {
        Record(Moves::endTurn);
        return GameModel::GameStateActivate(GameState::discard);
    }
    if (!GetNextAllAttacker()) return;
    Hud().ShowButton(Hud().buttonBR2, Loc::T("ALL_ATTACK"));
    if (Take(Hud().button2Pressed)) doingAllAttack = true;
}

void PlayerController::OfferMovesOf(Card card) {
    GameData& data = GameModel::Data();
    MatchHud& hud = Hud();
    const Card hero = GameModel::GetHero(), weapon = GameModel::GetWeapon(hero);
    const Card attacker = card == weapon ? hero : card;
    const bool inHand = GameModel::HandContains(card);
    const bool canAttack = GameModel::MayAttack(attacker) && (card != hero || weapon->Attack > 0);
    const bool canUse = !inHand && card->CanUseAbility(), isSingle = !(canUse && canAttack);
    const auto cast = [&](bool isAbility) {
        Record(Moves::cast, card);
        data.IsAttacking = false;
        data.IsAbility = isAbility;
        data.CastedFromButton = !isAbility;
        Cast(card);
    };
    if (inHand) {
        hud.ShowButton(hud.buttonMiddle, Loc::T("Cast"));
        if (Take(hud.button1Pressed)) cast(false);
        return;
    }
    if (canAttack) hud.ShowButton(isSingle ? hud.buttonMiddle : hud.buttonMiddle1, Loc::T("Attack"));
    if (canUse) hud.ShowButton(isSingle ? hud.buttonMiddle : hud.buttonMiddle2, Loc::T("Ability"));
    if (canAttack && Take(hud.button1Pressed)) {
        Game().HideCard();
        Record(Moves::attack, attacker);
        StartAttack(attacker);
    } else if (canUse && Take(isSingle ? hud.button1Pressed : hud.button2Pressed)) {
        Game().HideCard();
        cast(true);
    }
}

// A card's rule has it act a second time.
void PlayerController::CastQueued(Card card) {
    GameData& data = GameModel::Data();
    GameManager::PressedGUIButton("");
    const bool isInPlay = !(card->IsAbility() && !GameModel::ItemsContains(card)) && !GameModel::HandContains(card);
    if (isInPlay) Game().HideCard();
    Record(Moves::cast, card, true);
    data.IsAttacking = false;
    data.IsAbility = isInPlay;
    CastPartTwo(card);
}

void PlayerController::Target() {
    GameData& data = GameModel::Data();
    MatchHud& hud = Hud();
    if (doingAllAttack) return GameModel::SetTarget(GameModel::GetEnemyHero(), true);
    const Card card = Game().clickedCard, attacker = data.Attacker;
    const auto cancel = [&] {
        data.CastedCard = Card();
        data.CastedFromButton = false;
        CancelTargeting();
    };
    if (!card && data.IsMultipleTargets && data.TargetsPicked > 0) {
        const bool canFinish = MoveSteps::MayBeDone(), canCancel = MoveSteps::MayCancel();
        if (canFinish) hud.ShowButton(hud.buttonBR1, Loc::T("DONE"));
        if (canCancel) hud.ShowButton(hud.buttonBR2, Loc::T("Cancel"));
        if (canFinish && std::exchange(hud.button1Pressed, false))
            GameModel::DoneTargeting();
        else if (canCancel && std::exchange(hud.button2Pressed, false))
            cancel();
    } else if (!card) {
        if (!MoveSteps::MayCancel()) return;
        const bool isDone =
            IsBeingCast(attacker) || (!data.IsAttacking && attacker->Script().ShowDoneInsteadOfCancel());
        hud.ShowButton(hud.buttonBR1, Loc::T(isDone ? "DONE" : "Cancel"));
        if (Take(hud.button1Pressed)) cancel();
    } else if (const Card attachment = Game().clickedCardAttachment; IsReady(attachment ? attachment : card)) {
        std::string label = Loc::T("TARGET");
        if (const int x = attacker->Script().ShowXForTargetButton(); x != 0 && !attachment)
            label += fmt::format(" (x={})", x);
        hud.ShowButton(hud.buttonMiddle, label);
        if (!Take(hud.button1Pressed)) return;
        GameModel::SetTarget(attachment ? attachment : card, true);
        if (attachment || data.IsAttacking) return;
        if (CardObject* object = CardObject::Of(attacker)) object->CreateDelayedTargetingLine(card);
    }
}

void PlayerController::CancelTargeting() {
    Record(Moves::target);
    GraveyardListDisplay::CloseGraveyard();
    if (CardObject* object = CardObject::Of(GameModel::Data().Attacker)) {
        object->RemoveTargetingLines();
        object->UnhighlightTargetedCards();
    }
    MoveSteps::CancelTargeting();
}

Card PlayerController::GetNextAllAttacker() const {
    const Card enemy = GameModel::GetEnemyHero();
    if (!enemy) return Card();
    for (const Card ally : GameModel::Allies())
        if (ally->Attack > 0 && ally->CanAttack() && GameModel::GetAttackTargets(ally).Contains(enemy)) return ally;
    return Card();
}
