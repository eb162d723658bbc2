#include "match/MoveSteps.h"

#include "cardmodel/SpecificCard.h"

namespace {

bool IsPlacedInPlay(Card card) {
    return GameModel::AlliesContains(card) || GameModel::GetHero(card) == card || GameModel::ItemsContains(card) ||
           GameModel::GetActiveLocation() == card;
}

void PutBack(Card card) {
    if (IsPlacedInPlay(card)) {
        card->Script().targets = GameModel::Data().FormerTargets;  // some remember by them that they have acted
        return;
    }
    if (card->ExileWhenMovedToGraveyard) return GameModel::Exile(card, true, false);
    const int place = GameModel::Data().PlaceInHand;
    GameModel::AddHand(card);
    if (place < 0) return;  // it came from elsewhere
    CardList& hand = GameModel::Hand(card->OwnerSide);
    hand.Remove(card);
    hand.Insert(place, card);
}

void TakeBack(Card card) {
    if (!MoveSteps::MayCancel()) return GameModel::FinishCast();
    GameModel::Data().UsedShadowEnergy = false;
    GameModel::OnCardCancelled(card);
    if (GameModel::Data().IsAttacking) return GameModel::GameStateActivate(GameState::action);
    card->ClearTargets();
    if ((card->IsAlly() && !GameModel::AlliesContains(card)) || (card->IsItem() && !GameModel::ItemsContains(card))) {
        GameModel::FinishCast();
        return;
    }
    if (card->Script().OnCanceled()) PutBack(card);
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

bool MoveSteps::MayBeDone() {
    const GameData& data = GameModel::Data();
    return data.IsMultipleTargets && data.TargetsPicked > 0 && !data.Attacker->DontShowTargetDone();
}

bool MoveSteps::MayCancel() { return GameModel::Data().IsAttacking || GameModel::Data().Attacker->CanBeCanceled(); }

void MoveSteps::CancelTargeting() {
    GameModel::Command([] { TakeBack(GameModel::Data().Attacker); });
    GameModel::Data().TargetsNeeded = 0;
    GameModel::Data().IsAttacking = false;
}

void MoveSteps::SkipSacrifice() {
    // One command, so that nobody dies before every card has answered.
    GameModel::Command([] {
        GameModel::GameStateActivate(GameState::action);
        GameModel::OnSkippedSacrifice();
        GameModel::HighlightCards();
    });
}

void MoveSteps::EndTurn() {
    GameModel::ClearQueue();  // time was up before the second part
    GameModel::GameStateActivate(GameState::discard);
}
