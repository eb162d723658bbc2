#include "deckbuilder/DeckCardInfo.h"

#include <algorithm>
#include <unordered_map>

#include "cardmodel/OrvantaCard.h"
#include "cardmodel/ScriptClass.h"

CosmeticKind DeckCardInfo::GetCosmeticKind(int card) {
    if (card < 510000) return CosmeticKind::None;
    if (card < 540000) return CosmeticKind::Sleeve;
    if (card < 550000) return CosmeticKind::Playmat;
    return card < 610000 ? CosmeticKind::Pet : CosmeticKind::AltHeroArt;
}

int DeckCardInfo::Normalize(int card) { return IsCosmetic(card) ? card : OrvantaCard::GetNormalizedCardNumber(card); }

bool DeckCardInfo::IsHero(int card) {
    return card > 0 && !IsCosmetic(card) && OrvantaCard::GetCardInfo(card).CardType == CardTypeEnum::Hero;
}

bool DeckCardInfo::Exists(int card) {
    constexpr int LAST_COSMETIC = 620000;
    if (card <= 0 || IsCosmetic(card)) return card > 0 && card < LAST_COSMETIC;
    const CardNumberInfo info = OrvantaCard::GetCardInfo(card);
    return info.CardNumber > 0 && std::ranges::find(Prints, card - Normalize(card)) != Prints.end() &&
           &ScriptClass::For(info.CardSet, info.CardNumber) != &ScriptClass::Plain();
}

const DeckCardInfo& DeckCardInfo::Get(int id) {
    static std::unordered_map<int, DeckCardInfo> known;
    const int normalized = Normalize(id);
    const auto [entry, isNew] = known.try_emplace(normalized);
    DeckCardInfo& info = entry->second;
    if (!isNew) return info;
    const CardNumberInfo decoded = OrvantaCard::GetCardInfo(normalized);
    info.normalized = normalized;
    info.set = decoded.CardSet;
    info.number = decoded.CardNumber;
    const TemporaryCard card(normalized);
    info.name = card->CardName;
    if (IsCosmetic(normalized)) return info;
    info.type = card->CardType;
    info.subType = card->CardSubType;
    info.cost = card->CastCost;
    info.rarity = card->Rarity;
    info.usableBy = card->UsableBy;
    if (info.type == CardTypeEnum::Ally) info.attackType = card->AttackType;
    return info;
}
