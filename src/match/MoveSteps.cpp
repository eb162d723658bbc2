#include "match/MoveSteps.h"

#include "cardmodel/SpecificCard.h"

namespace {

bool IsPlacedInPlay(Card card) {
    return GameModel::AlliesContains(card) || GameModel::GetHero(card) == card || GameModel::ItemsContains(card) ||
           GameModel::GetActiveLocation() == card;
}

void TakeBack(Card card) {
    GameModel::Data().UsedShadowEnergy = false;
    GameModel::OnCardCancelled(card);
    card->ClearTargets();
    if ((card->IsAlly() && !GameModel::AlliesContains(card)) || (card->IsItem() && !GameModel::ItemsContains(card))) {
        GameModel::FinishCast();
        return;
    }
    if (!GameModel::Data().IsAttacking && card->Script().OnCanceled() && !IsPlacedInPlay(card)) {
        if (card->ExileWhenMovedToGraveyard)
            GameModel::Exile(card, true, false);
        else
            GameModel::AddHand(card);
    }
    GameModel::GameStateActivate(GameState::action);
}

}  // namespace

void MoveSteps::StartAttack(Card attacker) {
    GameData& data = GameModel::Data();
    data.Attacker = attacker;
    data.TargetsNeeded = 1;
    data.TargetsPicked = 0;
    data.IsAttacking = true;
    data.IsAbility = data.IsMultipleTargets = false;
    GameModel::GameStateActivate(GameState::target);
    GameModel::GetAttackTargets(attacker, true);
}

void MoveSteps::SetTarget(Card target) {
    GameData& data = GameModel::Data();
    if (data.IsAttacking && GameModel::Game()) GameModel::GetAttackTargets(data.Attacker, true);
    GameModel::SetTarget(target, false);
}

void MoveSteps::DoneTargeting() {
    GameModel::FinishCast();
    GameModel::Data().TargetsNeeded = 0;
}

void MoveSteps::CancelTargeting() {
    GameModel::Command([] { TakeBack(GameModel::Data().Attacker); });
    GameModel::Data().TargetsNeeded = 0;
}

void MoveSteps::SkipSacrifice() {
    // One command, so that nobody dies before every card has answered.
    GameModel::Command([] {
        GameModel::GameStateActivate(GameState::action);
        GameModel::OnSkippedSacrifice();
    });
}

void MoveSteps::EndTurn() { GameModel::GameStateActivate(GameState::discard); }
