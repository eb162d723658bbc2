#include "cardmodel/SpecificCard.h"
#include "match/GameModel.h"

namespace {

constexpr float SECONDS_TO_SEE_A_CARD = 2;

void DiscardTopCard(OwnerSideEnum side, Card discarder) {
    if (GameModel::Deck(side).IsEmpty()) {
        if (Card hero = GameModel::GetHero(side)) hero->Damage(1, Card(), false, true, AttackTypeEnum::EmptyDeck);
        return;
    }
    Card card = GameModel::Deck(side).Last();
    GameModel::RemoveDeck(card);
    GameModel::AddGraveyard(card);
    GameModel::OnDiscardFromDeck(side, card, discarder);
}

}  // namespace

void GameModel::TriggerTrap(Card card, OwnerSideEnum sideBeforeItLeftPlay) {
    ::GameData& data = Data();
    (sideBeforeItLeftPlay == CurSide() ? data.TrapTriggeredForActivePlayer : data.TrapTriggeredNonActivePlayer) = true;
    MatchScreen* screen = Game();
    if (!screen || Record().mpIsObserving) return;
    screen->UpdateHand(false);
    screen->ShowCard(card, false);
    screen->BlockInput(SECONDS_TO_SEE_A_CARD);
    screen->MoveCard(card, MatchScreen::Move::TrapSprung);
}

void GameModel::AddLocation(Card card) {
    RemoveHand(card);
    Locations().Add(card);
    card->HighlightCard(false);
    RemoveOrphaned(card);
}

void GameModel::RemoveLocation(Card card) { Locations().Remove(card); }

void GameModel::Exile(Card card, bool exiled, bool wasInGraveyard) {
    if (RemovedContains(card)) return;
    if (card->listedIn) card->listedIn->RemoveAttachedCard(card, true);
    bool wasAlly = Allies().Contains(card) || EnemyAllies().Contains(card);
    bool wasActiveLocation = card == GetActiveLocation();
    RemoveAlly(card);  // first: what weakens allies must not weaken its reset self
    if (!GraveyardContains(card)) card->ResetCard(OwnerSideEnum::Unset);
    RemoveDeck(card);
    RemoveGraveyard(card, false);
    RemoveHand(card);
    RemoveItem(card);
    RemoveResource(card);
    RemoveLocation(card);
    AddRemoved(card);
    RemoveOrphaned(card);
    if (!exiled) return;
    OnCardExiled(card);
    if (wasActiveLocation) card->Script().OnCardExiled(card);
    if (wasInGraveyard || wasAlly) card->Script().OnCardExiled(card);
}

void GameModel::ReturnToTheGame(Card card) {
    RemoveRemoved(card);
    if (IsCardOrphaned(card)) AddOrphaned(card);
    card->ResetCard(OwnerSideEnum::Unset);
}

void GameModel::ReturnCrewToPlay(Card crew) {
    crew->AttachedTo->RemoveAttachedCard(crew, true);
    crew->ResetCard(false, crew->OwnerSide);
    crew->SummonedAlready = true;
    crew->SummonedFromCrew = true;
    AddAllyWithoutSummoning(crew);
}

void GameModel::Awaken(Card card) {
    constexpr int STRENGTH = 3;
    card->ResetCard(false, card->OwnerSide);
    RemoveItem(card);
    CardSubTypeEnum originalSubType = card->CardSubType;
    card->CardType = CardTypeEnum::Ally;
    card->CardSubType = CardSubTypeEnum::Aldmor;
    card->DisplayKeywords = KeywordAbilities::None;
    card->BaseAttack = card->Attack = STRENGTH;
    card->OriginalAttack = card->OriginalHealth = STRENGTH;
    card->BaseHealth = card->MaxHealth = card->CurHealth = STRENGTH;
    card->UsesDurability = false;
    card->Durability = 0;
    card->SummonedAlready = true;
    card->AddForceInfoPanel("<color=white>Awakened</color>\nReturned to play as an Aldmor ally with no abilities.");
    AddAlly(card, true);
    card->UpdateAttack();
    card->UpdateHealth();
    Data().ArtifactAwakenedThisTurn = true;
    OnItemBecameAlly(card, originalSubType, true);
}

void GameModel::DiscardOneCardFromMyDeck(Card discarder) { DiscardTopCard(CurSide(), discarder); }

void GameModel::DiscardOneCardFromEnemyDeck(Card discarder) { DiscardTopCard(EnemySide(), discarder); }

void GameModel::ShowCardForPlayer(Card card) {
    MatchScreen* screen = Game();
    if (!screen) return;
    screen->UpdateHand(true);
    screen->ShowCard(card, false);
    screen->BlockInput(SECONDS_TO_SEE_A_CARD);
}
