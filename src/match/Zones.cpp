#include "cardmodel/SpecificCard.h"
#include "match/MatchLog.h"

namespace {

constexpr int READY = 0;  // card numbers of face-down resources
constexpr int SPENT = -1;

void PlayLandingSound() {
    if (MatchScreen* screen = GameModel::Game()) screen->PlaySound("card land", 1, 1, 0.7f);
}

// Turns up to `amount` resources of the side to move from one face to the other, starting at `first`.
void TurnResources(int from, int to, int amount, int first, int direction) {
    CardZone& resources = GameModel::Resources();
    for (int i = first; amount != 0 && i >= 0 && i < resources.Count(); i += direction) {
        if (resources[i]->CardNumber != from) continue;
        resources[i]->SetCard(to, GameModel::CurSide());
        --amount;
    }
    GameModel::UpdateAvailableMana();
}

Card FirstItem(OwnerSideEnum side, CardSubTypeEnum subType) {
    for (Card item : GameModel::Items(side))
        if (item->IsA(subType)) return item;
    return Card();
}

// The item that a hero fights with or wears.
Card FirstUsableItem(Card hero, CardSubTypeEnum subType) {
    if (!hero || !hero->IsHero()) return Card();
    for (Card item : GameModel::Items(hero->OwnerSide))
        if (item->IsA(subType) && !item->IsFullyExhausted) return item;
    return Card();
}

void EnterAsAlly(Card card, bool wasSummoned) {
    GameData& data = GameModel::Data();
    bool isUndead = card->IsA(CardSubTypeEnum::Undead);
    bool wasInHand = false;
    if (wasSummoned) {
        data.AlliesSummonedThisTurn.Add(card);
        data.LastAllySummonedThisTurn = card;
        if (isUndead) data.UndeadAllyWasSummonedThisTurn = true;
        PlayLandingSound();
    } else {
        wasInHand = GameModel::HandContains(card);
    }
    if (isUndead && card->OwnerSide == GameModel::CurSide()) data.UndeadAllyEnteredPlayThisTurnUnderMyControl = true;
    data.AlliesEnteredPlayThisTurn.Add(card);

    GameModel::RemoveHand(card);
    GameModel::Allies(card->OwnerSide).Add(card);
    GameModel::RemoveOrphaned(card);
    card->SetFullyExhausted(false);
    card->SetNeverBeenReadied(true);

    card->OnSummoned(card);
    constexpr int LOCATIONS = LOCATION | LOCATION_CARDS;
    for (Card other : CardsWith<&SpecificCard::OnSummonedOrEnteredPlay>(EVERYWHERE & ~LOCATIONS))
        if (other != card && !other->IsAttachedIn(card)) other->OnSummoned(card);
    for (Card location : CardsWith<&SpecificCard::OnSummonedOrEnteredPlay>(LOCATION)) location->OnSummoned(card);

    if (!wasSummoned && !wasInHand && GameModel::AlliesContains(card)) card->SummonedAlready = true;
    GameModel::RefreshStatus();
}

}  // namespace

void GameModel::AddAlly(Card card, bool wasSummoned) {
    Command([&] { EnterAsAlly(card, wasSummoned); });
}

void GameModel::RemoveAlly(Card card) {
    Allies(card->OwnerSide).Remove(card);
    OnAllyLeftTheBoard(card->OwnerSide);
}

void GameModel::SwitchSidesAlly(Card card, bool isDyingNow) {
    if (!isDyingNow) {
        OwnerSideEnum previous = card->OwnerSide;
        Allies(previous).Remove(card);
        card->OwnerSide = OppositeOf(previous);
        Allies(card->OwnerSide).Add(card);
        card->Script().OnSwitchSides(previous, card->OwnerSide);
        if (MatchScreen* screen = Game()) screen->UpdateHand(true);
    }
    RefreshStatus();
}

void GameModel::ReturnAllyToHandFromPlay(Card card, bool returningToOwner) {
    RemoveAlly(card);
    OwnerSideEnum previous = card->OwnerSide;
    if (returningToOwner) card->OwnerSide = card->OriginalOwner;
    AddHand(card);
    card->ResetCard(true, previous);
    if (card->IsCardNumber(103, CardSet::Kindlerise) && !card->HasNoAbilities && card->OwnerSide == previous)
        Draw(previous);
}

bool GameModel::AllyJoinsCrewFromPlay(Card ship, Card card, bool steadfastMatters) {
    if (steadfastMatters && CheckHasSteadfast(card)) return false;
    if (card->OriginalCardType != CardTypeEnum::Ally) return false;
    RemoveAlly(card);
    OwnerSideEnum previous = card->OwnerSide;
    card->OwnerSide = ship->OwnerSide;
    card->ResetCard(true, previous);
    ship->Script().AllyJoinsCrew(card);
    return true;
}

void GameModel::AddItem(Card card) {
    OwnerSideEnum side = card->OwnerSide;
    // One weapon, one armor, one ship: the old one gives way.
    for (CardSubTypeEnum subType : {CardSubTypeEnum::Weapon, CardSubTypeEnum::Armor, CardSubTypeEnum::Ship})
        if (card->IsA(subType))
            if (Card old = FirstItem(side, subType))
                old->Damage(subType == CardSubTypeEnum::Weapon && !card->SummonedAlready ? 966 : 999);
    if (!Items(side).Contains(card)) Items(side).Add(card);
    RemoveOrphaned(card);
    card->StopEffect("Altitude");
    card->StopEffect("Stealth");
    PlayLandingSound();
    Broadcast<&SpecificCard::OnItemEnteredPlay>(card);
}

void GameModel::RemoveItem(Card card) { Items(card->OwnerSide).Remove(card); }

void GameModel::SwitchSidesItem(Card card) {
    RemoveItem(card);
    card->OwnerSide = card->EnemySide();
    Items(card->OwnerSide).Add(card);
    RefreshStatus();
}

void GameModel::AddResource(Card card) {
    if (RemovedContains(card)) {
        engine::Log::Info("Ignoring AddResource for exiled card!");
        return;
    }
    OwnerSideEnum side = card->OwnerSide;
    RemoveHand(card);
    Allies(side).Remove(card);
    Items(side).Remove(card);
    Resources(side).Remove(card);
    Locations().Remove(card);
    Resources(side).Add(card);
    card->SetCard(READY, side);
    card->HighlightCard(false);
    if (MatchScreen* screen = Game()) screen->MoveCard(card, MatchScreen::Move::FaceDown);
    RemoveOrphaned(card);
    UpdateAvailableMana();
    OnResourcesChanged();
}

void GameModel::RemoveResource(Card card) {
    for (PlayerModel& player : Model().players) player.resources.Remove(card);
    OnResourcesChanged();
}

void GameModel::RenewResources(int amount) {
    if (amount != 0) TurnResources(SPENT, READY, amount, 0, 1);
}

void GameModel::SpendResources(int amount) { TurnResources(READY, SPENT, amount, Resources().Count() - 1, -1); }

void GameModel::UpdateAvailableMana() {
    int mana = 0;
    for (Card resource : Resources()) mana += resource->CardNumber == READY;
    Model().availableMana = mana;
}

void GameModel::AddRemoved(Card card) { Removed(card->OriginalOwner).Add(card); }

void GameModel::RemoveRemoved(Card card) { Removed(card->OriginalOwner).Remove(card); }

void GameModel::AddOrphaned(Card card) {
    CardList& orphaned = Player(card->OriginalOwner).orphanedCards;
    if (!orphaned.Contains(card)) orphaned.Add(card);
}

void GameModel::RemoveOrphaned(Card card) {
    if (IsKept(card)) Player(card->OriginalOwner).orphanedCards.Remove(card);
}

bool GameModel::IsCardOrphaned(Card card) {
    if (!IsKept(card) || card->listedIn || GetHero(card) == card) return false;
    const PlayerModel& player = Player(card->OwnerSide);
    return !player.hand.Contains(card) && !player.items.Contains(card) && !player.allies.Contains(card) &&
           !player.deck.Contains(card) && !player.resources.Contains(card) && !GraveyardContains(card) &&
           !RemovedContains(card) && !LocationsContains(card);
}

void GameModel::SetHero(Card card) {
    Player(card->OwnerSide).hero = card;
    PlayChanged();
}

void GameModel::SetEnemyHero(Card card) {
    card->OwnerSide = EnemySide();
    SetHero(card);
}

void GameModel::SetCardBack(int design) { Player(CurSide()).cardBack = design; }

void GameModel::RefreshStatus() {
    bool hasAllyFallen = false;
    for (OwnerSideEnum side : {CurSide(), EnemySide()}) {
        if (Card hero = GetHero(side)) {
            hero->UpdateHealth();
            hero->UpdateEffects();
        }
        for (Card ally : Allies(side)) {
            const bool wasAlive = ally->CurHealth > 0;
            ally->UpdateAttack();
            ally->UpdateHealth();
            ally->UpdateEffects();
            hasAllyFallen |= wasAlive && ally->CurHealth <= 0;
        }
        for (Card item : Items(side))
            if (item->IsWeapon()) item->UpdateAttack();
    }
    // Others may have lived by its strength. They fall now, however often this is called.
    if (hasAllyFallen) RefreshStatus();
}

bool GameModel::CanCastLocation(int locationTurnNumber, Card location) {
    if (Data().LocationWasSummonedThisTurn) return false;
    for (Card ally : EnemyAllies()) {
        bool forbids = ally->IsCardNumber(111, CardSet::Tarnholds) || ally->IsCardNumber(83, CardSet::Kindlerise);
        if (forbids && !ally->HasNoAbilities && CheckCanUsePassiveAbilities(ally)) return false;
    }
    if (Card active = GetActiveLocation()) {
        bool isMine = active->OwnerSide == CurSide();
        if (isMine ? active->CardNumber == location->CardNumber : active->CardNumber == 186) return false;
    }
    return GetTurnNumberForActivePlayer() >= locationTurnNumber;
}

bool GameModel::StillInPlayAndAlive(Card card) {
    if (!card || card->CurHealth <= 0) return false;
    if (card->IsHero()) return true;
    return card->IsAlly() && (Allies().Contains(card) || EnemyAllies().Contains(card));
}

Card GameModel::GetWeapon(Card hero) { return FirstUsableItem(hero, CardSubTypeEnum::Weapon); }

Card GameModel::GetArmor(Card hero) { return FirstUsableItem(hero, CardSubTypeEnum::Armor); }

Card GameModel::GetShipForSide(OwnerSideEnum side) { return FirstItem(side, CardSubTypeEnum::Ship); }
