#include "cardmodel/SpecificCard.h"
#include "engine/base/Log.h"
#include "match/MatchStats.h"

namespace {

constexpr std::string_view EFFECTS[] = {"Ice",        "Flames",     "Webs",    "Poison",   "vfx/CursePriest",
                                        "Stoned",     "Distracted", "Stealth", "Disabled", "Shroud",
                                        "CantAttack", "CantDefend", "Altitude"};

bool IsCostlyArtifact(CardSubTypeEnum subType, int cost) { return subType == CardSubTypeEnum::Artifact && cost >= 4; }

}  // namespace

CardList OrvantaCard::AttachedCards() const {
    CardList cards;
    for (Card card = firstAttached; card; card = card->nextAttached) cards.Add(card);
    return cards;
}

bool OrvantaCard::HasAttached(int cardNumber, ::CardSet set) const {
    for (Card card = firstAttached; card; card = card->nextAttached)
        if (card->IsCardNumber(cardNumber, set)) return true;
    return false;
}

int OrvantaCard::AttachedCardsCount() const {
    int count = 0;
    for (Card card = firstAttached; card; card = card->nextAttached)
        count += !card->IsCardNumber(118, ::CardSet::Vessarite) && !card->IsCardNumber(126, ::CardSet::Vessarite);
    return count;
}

void OrvantaCard::AttachCard(Card card, bool doCallbacks) {
    if (card->listedIn) card->listedIn->Unlist(card);
    Card* link = &firstAttached;
    while (*link) link = &(*link)->nextAttached;
    *link = card;
    card->listedIn = card->AttachedTo = Self();
    PlayChanged();
    GameModel::RemoveOrphaned(card);
    if (MatchScreen* screen = GameModel::Game()) screen->MoveCard(card, MatchScreen::Move::Attached);
    if (doCallbacks) Script().OnCardAttached(card);
}

void OrvantaCard::Unlist(Card attached) {
    for (Card* link = &firstAttached; *link; link = &(*link)->nextAttached) {
        if (*link != attached) continue;
        *link = attached->nextAttached;
        attached->nextAttached = attached->listedIn = Card();
        PlayChanged();
        return;
    }
}

void OrvantaCard::RemoveAttachedCard(Card card, bool dontKill) {
    Card self = Self();
    if (!card->IsAttachedIn(self)) return;  // it left with one that was removed before it
    GameModel::OnBeforeCardDetached(self, card, dontKill, OwnerSide, card->OwnerSide);
    card->Script().Detach(dontKill, false);
    if (MatchScreen* screen = GameModel::Game()) screen->MoveCard(card, MatchScreen::Move::Detached);
    Unlist(card);
    GameModel::OnCardDetached(self, card, dontKill, OwnerSide, card->OwnerSide);
    UpdateHealth();
    UpdateAttack();
}

void OrvantaCard::RemoveAttachCards(OwnerSideEnum sideBeforeGraveyard, bool leavesPlay) {
    if (!HasAttachments()) return;
    if (sideBeforeGraveyard == OwnerSideEnum::Unset) sideBeforeGraveyard = OwnerSide;
    Card self = Self();
    if (!IsHero() && !GameModel::AlliesContains(self) && !GameModel::ItemsContains(self)) leavesPlay = true;
    while (HasAttachments()) {
        Card card = AttachedCards().Last();
        GameModel::OnBeforeCardDetached(self, card, false, sideBeforeGraveyard, card->OwnerSide);
        card->Script().Detach(false, leavesPlay);
        if (MatchScreen* screen = GameModel::Game()) screen->MoveCard(card, MatchScreen::Move::Detached);
        Unlist(card);
        GameModel::OnCardDetached(self, card, false, sideBeforeGraveyard, card->OwnerSide);
    }
    UpdateHealth();
    UpdateAttack();
}

void OrvantaCard::DestroyCard() {
    Card self = Self();
    if (isBeingDestroyed) {
        engine::Log::Info("***** Attempting to re-destroy card {} set {}", int(CardNumber),
                          CardSetInfo::ShortName(CardSet));
        return;
    }
    struct Guard {
        bool& flag;
        ~Guard() { flag = false; }
    } guard{isBeingDestroyed = true};

    ::GameData& data = GameModel::Data();
    CardTypeEnum typeBefore = CardType;
    CardSubTypeEnum subTypeBefore = CardSubType;
    OwnerSideEnum sideBefore = OwnerSide;
    DestroyToResourcesInsteadOfGraveyard = Revived = false;
    GameModel::OnDestroyed(self, sideBefore);

    if (typeBefore == CardTypeEnum::Ally) {
        for (OwnerSideEnum side : {OwnerSideEnum::Player, OwnerSideEnum::Enemy}) {
            if (Card hero = GameModel::GetHero(side)) hero->RemoveDOTSource(self);
            for (Card ally : GameModel::Allies(side)) ally->RemoveDOTSource(self);
        }
        if (!Has(Keywords, KeywordAbilities::WasKilledAtEndOfTurn)) {
            data.AllyWasKilledThisTurn = true;
            if (sideBefore != GameModel::CurSide()) {
                data.OpposingAllyWasKilledThisTurn = true;
                if (subTypeBefore == CardSubTypeEnum::TwilightTribe) data.OpposingTwilightAllyWasKilledThisTurn = true;
                if (subTypeBefore == CardSubTypeEnum::Vorrak) data.OpposingVorrakAllyWasKilledThisTurn = true;
            }
        }
        if (!GameModel::IsSimulating()) MatchStats::Instance().AllyKilled(OppositeOf(sideBefore));
    }

    if (CardNumber == 0 || CardNumber == -1) {
        GameModel::RemoveResource(self);
        if (MatchScreen* screen = GameModel::Game()) screen->MoveCard(self, MatchScreen::Move::ResourceDestroyed);
    } else if (DestroyToResourcesInsteadOfGraveyard) {
        GameModel::AddResource(self);
        GameModel::UpdateAvailableMana();
    } else if (!GameModel::RemovedContains(self)) {
        GameModel::AddGraveyard(self);
    }

    bool wasRevived = Revived;
    Card reviver = RevivedBy;
    bool atEndOfTurn = RevivedAtEndOfTurnBeforeReadying;
    bool& artifactMoved = data.ArtifactAtLeast4CcEnteredOrLeftPlayThisTurn;
    if (typeBefore == CardTypeEnum::Item && IsAlly() && IsCostlyArtifact(subTypeBefore, CastCost)) artifactMoved = true;
    bool becameItem = typeBefore == CardTypeEnum::Ally && !artifactMoved && IsItem();
    ResetCard(true, sideBefore);
    if (becameItem) artifactMoved = false;

    // A card that died again after it had come back stays where it is.
    bool isGone =
        GameModel::GraveyardContains(self) || GameModel::RemovedContains(self) || CardType == CardTypeEnum::Resource;
    if (wasRevived && !isGone) {
        SummonedAlready = true;
        bool itemRevivedItself = typeBefore == CardTypeEnum::Item && reviver == self;
        bool isFighting = data.InCombat && (data.Attacker == self || data.Target == self);
        if (isFighting && !itemRevivedItself) data.AbortCombat = true;
        SetNeverBeenReadied(true);
        Revived = true;
        RevivedBy = reviver;
        Script().OnRevived();
        GameModel::OnRevived(self);
        Revived = false;
        RevivedBy = Card();
        if (data.Attacker == self && data.InCombat) data.AttackerWasRevivedInCombat = true;
        if (reviver) {
            TransformRevived(reviver, typeBefore);
            if (atEndOfTurn) {
                MakeReadied();
                JustSummoned = false;
                SummonedAlready = true;
            }
        }
    }
    ReenterPhase();
}

void OrvantaCard::TransformRevived(Card reviver, CardTypeEnum typeBefore) {
    Card self = Self();
    auto by = [&](int number, ::CardSet set) { return reviver->IsCardNumber(number, set); };
    auto loseAbilities = [&](std::string line) {
        LoseScript();
        HasNoAbilities = true;
        Keywords = KeywordAbilities::None;
        SetForceInfoPanels({std::move(line)});
    };
    if (typeBefore == CardTypeEnum::Ally) {
        if (by(39, ::CardSet::Vessarite)) {
            MaxHealth += 2;
            BaseHealth = MaxHealth;
            SetHealth(MaxHealth);
            BaseAttack += 2;
            UpdateAttack();
            UpdateHealth();
            return;
        }
        if (by(180, ::CardSet::Skeinfall)) return SetOnFire(GameModel::GetHero(reviver));
        if (by(23, ::CardSet::Tarnholds)) {
            loseAbilities("Lost all abilities and became an Undead ally.");
            CardSubType = CardSubTypeEnum::Undead;
            return RefreshDisplay();
        }
        if (by(45, ::CardSet::Kindlerise) && reviver != self) {
            SetForceInfoPanels({"Returned to play as a Kyberian ally."});
            CardSubType = CardSubTypeEnum::Kyberian;
            return;
        }
        if (by(114, ::CardSet::Kindlerise)) {
            loseAbilities("Lost all abilities.");
            if (reviver->listedIn) reviver->listedIn->RemoveAttachedCard(reviver, true);
            AttachCard(reviver, true);
            CardSubType = CardSubTypeEnum::Vorrak;
            return RefreshDisplay();
        }
        if (by(84, ::CardSet::Kindlerise)) {
            loseAbilities("Lost all abilities and became an artifact.");
            CardType = CardTypeEnum::Item;
            CardSubType = CardSubTypeEnum::Artifact;
            UsesDurability = false;
            Durability = 0;
            return RefreshDisplay();
        }
    }
    bool revivedItself = reviver == self && (by(26, ::CardSet::Kindlerise) || by(45, ::CardSet::Kindlerise));
    if (revivedItself || by(176, ::CardSet::Tarnholds)) {
        CardType = CardTypeEnum::Ability;
        CardSubType = CardSubTypeEnum::Attachment;
    }
}

void OrvantaCard::ReenterPhase() {
    GameState::GameStateType phase = GameModel::CurGameState();
    bool goesOn = phase == GameState::discard || phase == GameState::draw || phase == GameState::sacrifice;
    GameModel::GameStateActivate(goesOn ? phase : GameState::action);
    GameModel::RefreshStatus();
}

void OrvantaCard::ResetCard(OwnerSideEnum sideBeforeGraveyard) {
    ResetCard(true, sideBeforeGraveyard == OwnerSideEnum::Unset ? OwnerSide : sideBeforeGraveyard);
}

void OrvantaCard::ResetCard(bool leavingPlay, OwnerSideEnum sideBeforeGraveyard) {
    if (leavingPlay || Script().CallKilledWhenNotLeavingPlay()) {
        Script().OnBeforeReset();
        if (leavingPlay && IsCostlyArtifact(CardSubType, CastCost))
            GameModel::Data().ArtifactAtLeast4CcEnteredOrLeftPlayThisTurn = true;
    }
    if (GameModel::Game())
        for (std::string_view effect : EFFECTS) StopEffect(effect);
    RemoveAttachCards(sideBeforeGraveyard, true);
    CanGainBonus = true;
    SetCard(CardNumber, CardSet, CardFlag, OwnerSide);

    IsCanAttack = IsCanDefend = JustSummoned = true;
    IsPoisoned = IsCrippled = IsOnFire = SummonedAlready = SummonedFromCrew = AttackedDirectlyThisTurn = false;
    ExileWhenMovedToGraveyard = Revived = RevivedAtEndOfTurnBeforeReadying = false;
    AttachedTo = RevivedBy = DiesAtTurnEnd = Card();
    CantDefendCountdown = DistractedCountdown = WebbedCountdown = DisabledCountdown = FrozenCountdown = 0;
    AttackCount = 0;
    GameModel::OnCardReset(Self());
    GameModel::RefreshStatus();
}

void OrvantaCard::ReturnToHand(bool returnToOwner) {
    Card self = Self();
    if (GameModel::AlliesContains(self)) return GameModel::ReturnAllyToHandFromPlay(self, returnToOwner);
    if (returnToOwner) {
        GameModel::RemoveItem(self);  // while its side is the one that has it
        OwnerSide = OriginalOwner;
    }
    GameModel::AddHand(self);
    if (listedIn) listedIn->RemoveAttachedCard(self, true);
    ResetCard(true, OwnerSide);
}
