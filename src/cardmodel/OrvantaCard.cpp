#include "cardmodel/OrvantaCard.h"

#include "cardmodel/ScriptClass.h"

namespace {

Card NewCard(int cardNumberAndSet) {
    Card card = GameModel::Model().cards.Add();
    card->SetCard(cardNumberAndSet);
    return card;
}

}  // namespace

Card OrvantaCard::Create() { return NewCard(0); }

Card OrvantaCard::Create(int cardNumberAndSet, OwnerSideEnum side) {
    Card card = GameModel::Model().cards.Add();
    card->SetCard(cardNumberAndSet, side);
    return card;
}

Card OrvantaCard::Create(int cardNumber, ::CardSet set, OwnerSideEnum side) {
    return Create(GetCardNumberAndSet(cardNumber, set), side);
}

void OrvantaCard::SetCard(int cardNo, OwnerSideEnum side) {
    OwnerSide = side;
    if (OriginalOwner == OwnerSideEnum::Unset) OriginalOwner = side;
    if (OriginalCardNumber == -1) OriginalCardNumber = cardNo;
    SetCard(cardNo);
}

void OrvantaCard::SetCard(int cardNo, ::CardSet set, ::CardFlag flag, OwnerSideEnum side) {
    SetCard(GetCardNumberAndSet(cardNo, set) + 1000 * (Bits(flag) & 7), side);
}

void OrvantaCard::SetCard(int cardNo) {
    if (CardType == CardTypeEnum::Resource && cardNo + CardNumber == -1) {
        // A resource turns over, from 0 to -1 or back. That happens all the time, and nothing else about it changes.
        CardNumber = cardNo;
        IsFullyExhausted = IsAbilityExhausted = false;
        if (MatchScreen* screen = GameModel::Game()) screen->Show(Self(), MatchScreen::Part::Face);
        return HighlightCard(false);
    }
    CardNumberInfo info = GetCardInfo(cardNo);
    ::CardSet set = info.CardSet;
    int number = info.CardNumber;
    bool isResource = number == 0 || number == -1;

    CardSet = set;
    CardFlag = set == ::CardSet::AltHeroes ? ::CardFlag::Foil : info.CardFlag;
    CardNumber = number;
    AttackType = AttackTypeEnum::Sword;
    CardName = {};
    isDying = IsPlayedFaceDown = false;
    deathDelay = 0;
    CastCost = 100;
    MaxHealth = CurHealth = Attack = Durability = 0;
    CardSubType = CardSubTypeEnum::None;
    Keywords = DisplayKeywords = KeywordAbilities::None;
    UsesShadowEnergy = UsesDurability = UsesResources = UsableByAnyone = Unique = false;

    CardStore& cards = GameModel::Model().cards;
    if (!cards.infoPanels.empty()) SetForceInfoPanels({});
    const ScriptClass& scriptClass =
        isResource && set == ::CardSet::Vessarite ? ScriptClass::Plain() : ScriptClass::For(set, number);
    cards.SetScript(Guid, scriptClass.make());
    if (isInPlayOrder) PlayChanged();
    SpecificCard* script = cards.ScriptOf(Guid);
    script->Init();
    script->ClearTargets();
    if (isResource) {
        CardType = CardTypeEnum::Resource;
        CastCost = 999;
    }
    // A reprint keeps its own id whatever its script writes.
    CardSet = set;
    CardNumber = number;

    BaseAttack = Attack;
    OriginalAttack = static_cast<std::int16_t>(Attack);
    OriginalAttackType = AttackType;
    if (CardType != CardTypeEnum::Resource) OriginalCardType = CardType;
    BaseHealth = MaxHealth;
    OriginalHealth = static_cast<std::int16_t>(MaxHealth);
    SetHealth(MaxHealth);
    SetAttack(Attack);
    IsAbilityExhausted = IsFullyExhausted = NeverBeenReadied = HasNoAbilities = false;
    HighlightCard(false);
    if (MatchScreen* screen = GameModel::Game())
        for (auto part : {MatchScreen::Part::Face, MatchScreen::Part::Durability, MatchScreen::Part::Defense,
                          MatchScreen::Part::Exhausted})
            screen->Show(Self(), part);
}

void OrvantaCard::LoseScript() {
    GameModel::Model().cards.SetScript(Guid, ScriptClass::Plain().make());
    PlayChanged();
}

bool OrvantaCard::IsCardNumber(int checkNumber, ::CardSet checkSet) const {
    return CardNumber == checkNumber && CardSet == checkSet;
}

bool OrvantaCard::IsSameCard(Card other) const { return IsCardNumber(other->CardNumber, other->CardSet); }

std::string OrvantaCard::GetCardName() const {
    return CardName.empty() ? GetCardName(CardNumberInfo(*this).CardNumberAndSet) : std::string(CardName);
}

void OrvantaCard::HighlightCard(bool shouldHighlight) {
    if (MatchScreen* screen = GameModel::Game()) screen->Highlight(Self(), shouldHighlight);
    IsHighlighted = shouldHighlight;
}
