#include "cardmodel/SpecificCard.h"

void SpecificCard::UpdateHand(bool force) const {
    if (MatchScreen* screen = GameModel::Game()) screen->UpdateHand(force);
}

void SpecificCard::BlockInput(float seconds) const {
    if (MatchScreen* screen = GameModel::Game()) screen->BlockInput(seconds);
}

void SpecificCard::HideCard() const {
    if (MatchScreen* screen = GameModel::Game()) screen->HideCard();
}

void SpecificCard::DoNewEffect(Effects::EffectTypeEnum effectType, Card target, float delay) const {
    if (MatchScreen* screen = GameModel::Game()) screen->DoEffect(effectType, target, delay);
}

void SpecificCard::MoveToCastPosition() const {
    MatchScreen* screen = GameModel::Game();
    if (!screen) return;
    GameModel::Data().CastedCard = parent;
    screen->MoveCard(parent, MatchScreen::Move::ToCastPosition);
}

void SpecificCard::MoveCastCardToGraveyard() {
    Card card = parent;  // the graveyard gives the card a new script
    GameModel::Data().CastedCard = Card();
    bool isExiled = card->ExileWhenMovedToGraveyard;
    GameModel::AddGraveyard(card);
    HideCard();
    if (isExiled && !GameModel::RemovedContains(card)) GameModel::Exile(card, true, false);
    GameModel::RemoveItem(card);
    GameModel::RemoveAlly(card);
}

void SpecificCard::DestroyResource(OwnerSideEnum side) const {
    const CardList& resources = GameModel::Resources(side);
    if (resources.IsEmpty()) return;
    Card top = resources.Last();
    DoNewEffect(fireFlamingImpactQuick, top);
    Destroy(top);
}

void SpecificCard::Cleanse(Card card) const {
    for (Card attached : card->AttachedCards())
        if (!IsMine(attached)) card->RemoveAttachedCard(attached, false);
    card->RemoveNegativeEffects(false);
}

bool SpecificCard::NeedsCare(Card card) const {
    return card->IsDamaged() || card->HasNegativeEffects() ||
           !Where(card->AttachedCards(), [this](Card attached) { return !IsMine(attached); }).IsEmpty();
}

bool SpecificCard::IsSprungBy(Card summoned) const {
    return !IsMyTurn() && summoned->IsAlly() && !IsMine(summoned) && !summoned->SummonedAlready &&
           summoned->CurHealth > 0 && !GameModel::Data().TrapTriggeredNonActivePlayer && PassivesOn();
}

void SpecificCard::Spring() {
    OwnerSideEnum side = MySide();  // the graveyard may give it back to its owner
    Destroy(parent);
    GameModel::TriggerTrap(parent, side);
}

void SpecificCard::StartTargetingForSeek() {
    ClearTargets();
    MoveToCastPosition();
    GameModel::UnhighlightCards();
    GameModel::SetGameState(GameState::target);
    // The candidates come to lie on top of the deck, the last one uppermost.
    CardList candidates = GetAbilityTargets();
    for (Card card : CardList(GameModel::Deck()))
        if (candidates.Contains(card)) GameModel::RemoveDeck(card);
    for (Card card : candidates) GameModel::AddDeck(card);
    GameModel::HighlightCards(GetAbilityTargets());
    if (MatchScreen* screen = GameModel::Game()) screen->ShowDeck(GameModel::CurSide(), parent);
}

void SpecificCard::DoSeek(bool /*usedShadowEnergy*/) {
    if (MatchScreen* screen = GameModel::Game()) screen->CloseDeck();
    Card sought = GameModel::IsHandFull(GameModel::CurSide()) ? Card() : FirstTarget();
    if (sought) {
        GameModel::RemoveDeck(sought);
        GameModel::ShowCardForPlayer(sought);
        GameModel::AddHand(sought);
    }
    GameModel::OnSeek(sought);
    ShuffleOurDeck();
    ClearTargets();
}

void SpecificCard::ShroudOnBeforeCardCast(Card card, bool isAbility) {
    GameData& data = GameModel::Data();
    SpecificCard& caster = card->Script();
    if (data.CancelCast || data.TrapTriggeredNonActivePlayer || !caster.SelectedTargetsContains(parent)) return;
    if (!isAbility && !card->IsAbility() && card->NumberOfTargets() == 0) return;

    data.CancelCast = true;
    caster.ClearTargets();
    if (isAbility) {
        caster.OnCanceled();
        GameModel::OnCardCancelled(data.Attacker);
        GameModel::OnCardAbility(data.Attacker);
        if (caster.CheckShouldExhaustAbility(card)) card->SetAbilityExhausted(true);
    } else if (card->IsAbility()) {
        card->OwnerSide = card->OriginalOwner;
        GameModel::AddGraveyard(card);
    } else {
        card->OnCast();
    }
    parent->Keywords &= ~KeywordAbilities::Shroud;
}

// --- ships and their crew --------------------------------------------------------------------------------------------

CardList SpecificCard::Crew() const {
    if (!parent->IsShip()) return {};
    return Where(parent->AttachedCards(), [](Card card) { return card->OriginalCardType == CardTypeEnum::Ally; });
}

int SpecificCard::CrewSize() const { return Crew().Count(); }

void SpecificCard::AllyJoinsCrew(Card ally) {
    ally->CardType = CardTypeEnum::Ability;
    ally->CardSubType = CardSubTypeEnum::Attachment;
    ally->SetFullyExhausted(false);
    ally->SetAbilityExhausted(false);
    ally->SetNeverBeenReadied(false);
    ally->Keywords = KeywordAbilities::None;
    parent->AttachCard(ally, true);
    if (MatchScreen* screen = GameModel::Game()) screen->MoveCard(ally, MatchScreen::Move::JoinedCrew);
    BlockInput(2);
    AfterJoiningCrew(ally);
    ally->Script().AfterJoiningCrew(parent);
}

void SpecificCard::OnTurnEnd() {
    for (Card crew : Crew()) crew->Script().CrewOnTurnEnd();
}

void SpecificCard::OnSummonedOrEnteredPlay(Card card) {
    for (Card crew : Crew()) crew->Script().CrewOnSummonedOrEnteredPlay(card);
}

void SpecificCard::OnCardReset(Card card) {
    for (Card crew : Crew()) crew->Script().CrewOnCardReset(card);
}

void SpecificCard::OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) {
    if (!card->IsAlly()) return;
    for (Card crew : Crew()) crew->Script().CrewAllyKilled(card, beforeDestroyedOwnerSide);
}

int SpecificCard::GetAttackValueChange(Card card) {
    int sum = 0;
    for (Card crew : Crew()) sum += crew->Script().CrewAttackValueChange(card);
    return sum;
}

int SpecificCard::GetHealthValueChange(Card card) {
    int sum = 0;
    for (Card crew : Crew()) sum += crew->Script().CrewHealthValueChange(card);
    return sum;
}

int SpecificCard::GetSummoningCostIncrease(Card card) {
    int sum = 0;
    for (Card crew : Crew()) sum += crew->Script().CrewSummoningCostIncrease(card);
    return sum;
}

int SpecificCard::GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage,
                                     AttackTypeEnum damageType, bool isNegativeEffectDamage) {
    int sum = 0;
    for (Card crew : Crew())
        sum += crew->Script().CrewDamageReduction(check, damage, attacker, isCombatDamage, damageType,
                                                  isNegativeEffectDamage);
    return sum;
}

bool SpecificCard::CheckHasHaste(Card card) {
    for (Card crew : Crew())
        if (crew->Script().CrewCheckHasHaste(card)) return true;
    return false;
}

bool SpecificCard::CheckHasAmbush(Card check) {
    for (Card crew : Crew())
        if (crew->Script().CrewCheckHasAmbush(check)) return true;
    return false;
}

void SpecificCard::OnBeforeReset() {
    Card ship = parent;
    int sentBack = 0;
    for (Card crew : Crew()) {
        if (!crew->IsAttachedIn(ship) || GameModel::IsHandFull(crew->OwnerSide)) continue;
        GameModel::AddDeck(crew);
        ship->RemoveAttachedCard(crew, true);
        crew->ResetCard(OwnerSideEnum::Unset);
        ++sentBack;
    }
    if (sentBack == 0) return;
    GameModel::ShuffleDeck(ship->OwnerSide);
    while (sentBack-- > 0) GameModel::Draw(ship->OwnerSide);
}

Text SpecificCard::GetPopupContentForCard(Card check) {
    if (!parent->IsShip() || check != parent) return {};
    Text text = "Crew: ";
    for (Card crew : Crew()) text.append("\n").append(crew->CardName);
    return CrewSize() == 0 ? "Crew: None" : text;
}

// --- small questions -------------------------------------------------------------------------------------------------

bool SpecificCard::ControlsAttachments() const {
    auto isCounted = [this](Card card) {
        return IsMine(card) && !card->IsCardNumber(118, CardSet::Vessarite) &&
               !card->IsCardNumber(126, CardSet::Vessarite);
    };
    for (OwnerSideEnum side : {GameModel::CurSide(), GameModel::EnemySide()}) {
        if (Card hero = GameModel::GetHero(side); hero && !Where(hero->AttachedCards(), isCounted).IsEmpty())
            return true;
        for (Card ally : GameModel::Allies(side))
            if (!Where(ally->AttachedCards(), isCounted).IsEmpty()) return true;
        for (Card item : GameModel::Items(side))
            for (Card card : Where(item->AttachedCards(), isCounted))
                if (side != GameModel::CurSide() || GameModel::ConfirmCardIsNotCrew(card)) return true;
    }
    return false;
}

int SpecificCard::CardsYouControlButDoNotOwn() const {
    auto isBorrowed = [this](Card card) { return IsMine(card) && card->OriginalOwner != MySide(); };
    int count = 0;
    for (Card ally : MyAllies()) count += isBorrowed(ally) + Where(ally->AttachedCards(), isBorrowed).Count();
    for (Card item : MyItems()) {
        count += isBorrowed(item);
        for (Card card : Where(item->AttachedCards(), isBorrowed)) count += GameModel::ConfirmCardIsNotCrew(card);
    }
    if (Card hero = MyHero()) count += Where(hero->AttachedCards(), isBorrowed).Count();
    return count;
}

bool SpecificCard::CardHasAttachement(Card check, Card attachment) {
    for (Card card : check->AttachedCards())
        if (card->CardName == attachment->CardName) return true;
    return false;
}

bool SpecificCard::CanCastAttachmentOnHero() const {
    Card hero = GameModel::GetHero();
    return hero && !hero->HasAttached(parent->CardNumber, parent->CardSet);
}

bool SpecificCard::CanReturnToOwnersHand(Card card, OwnerSideEnum sideThatWillLoseACard) {
    OwnerSideEnum owner = card->OriginalOwner;
    return sideThatWillLoseACard == owner || GameModel::Hand(owner).Count() != GameModel::MaxHandSize(owner);
}

bool SpecificCard::IsAdjacentTo(Card check) const {
    if (check == parent) return false;
    if (parent->IsHero()) return MyAllies().FirstOrNone() == check;
    if (check->IsHero()) return GameModel::Allies(check->OwnerSide).FirstOrNone() == parent;
    int mine = MyAllies().IndexOf(parent), its = MyAllies().IndexOf(check);
    return mine >= 0 && its >= 0 && (mine - its == 1 || its - mine == 1);
}

bool SpecificCard::CheckHandSize(Card card, bool originalOwner) {
    return GameModel::Hand(originalOwner ? card->OriginalOwner : card->OwnerSide).Count() < 7;
}

void SpecificCard::DestroyOtherItem() const {
    Card self = parent;
    for (Card item : CardList(MyItems()))
        if (item != self && item->IsSameCard(self) && GameModel::ItemsContains(item)) item->Damage(99);
}

void SpecificCard::ShuffleAllyIntoItsOwnersDeck(Card ally) {
    if (!GameModel::AlliesContains(ally) || GameModel::CheckHasSteadfast(ally)) return;
    GameModel::RemoveAlly(ally);
    OwnerSideEnum side = ally->OwnerSide;
    ally->OwnerSide = ally->OriginalOwner;
    GameModel::AddDeck(ally);
    ally->ResetCard(true, side);
    GameModel::ShuffleDeck(ally->OwnerSide);
}
