/*
 * Turns a card id into a rarity name, and that name into a translated term, colours, a light and a
 * rank. GetRarityName works from the card's data; the other functions look the name up in LOOKS
 * through Find. A name that the table lacks, such as the empty one of a common card, gets a plain
 * fallback in each of them.
 */
#include "shop/Rarity.h"

#include <algorithm>
#include <iterator>

#include "cardmodel/OrvantaCard.h"
#include "core/base/Loc.h"

using namespace engine;

namespace Rarity {

namespace {

struct Look {
    std::string_view name;
    const char* term;
    const char* textColor;  // none: as the text around it
    Color light;
    bool hasOutline;
    int rank;     // 0: keeps its place beside rare cards, and yields to none
    float power;  // of its light; a common card's is 0.2
};
// Find compares names exactly, so they have to match what GetRarityName returns, letter by letter.
// The order of the rows has no effect, since comparisons use the rank.
constexpr Look LOOKS[] = {{"Uncommon", "RARITY_UNCOMMON", "1eff00", Hex(0x1EFF00), true, 1, 0.55},
                          {"Hero", "RARITY_HERO", "1eff00", Hex(0x1EFF00), true, 2, 0.65},
                          {"Rare", "RARITY_RARE", "0080ff", Hex(0x2A90FF), true, 3, 0.8},
                          {"Epic", "RARITY_EPIC", "b048f8", Hex(0xB048F8), true, 4, 1.05},
                          {"Foil", "RARITY_FOIL", nullptr, Hex(0xC8F4FF), true, 5, 1.15},
                          {"Legendary", "RARITY_LEGENDARY", "ffae00", Hex(0xFFAE00), true, 6, 1.4},
                          {"Alternate Art", "RARITY_ALTERNATE_ART", nullptr, Hex(0xFFE2B0), false, 0, 0.9},
                          {"Card Sleeves", "MERCHANT_SLEEVES", "0080ff", Hex(0x2A90FF), false, 0, 0.8},
                          {"Playmat", "RARITY_PLAYMAT", nullptr, Hex(0xFFE2B0), false, 0, 0.8}};

const Look* Find(std::string_view rarity) {
    const auto look = std::ranges::find(LOOKS, rarity, &Look::name);
    return look == std::end(LOOKS) ? nullptr : look;
}

}  // namespace

// The views point to string literals, so callers may keep them for as long as they like. The set
// is tested first, then the flag, then the card's own rarity: a legendary card in foil is told as
// "Foil".
std::string_view GetRarityName(int cardId) {
    const CardNumberInfo card = OrvantaCard::GetCardInfo(cardId);
    if (card.CardSet == CardSet::Sleeves) return "Card Sleeves";
    if (card.CardSet == CardSet::Playmat || card.CardSet == CardSet::Pets || card.CardSet == CardSet::AltHeroes)
        return "Playmat";
    if (card.CardFlag == CardFlag::Alt) return "Alternate Art";
    if (card.CardFlag == CardFlag::Foil) return "Foil";
    switch (TemporaryCard(card.CardNumber, card.CardSet)->Rarity) {
        case RarityEnum::Hero:
            return "Hero";
        case RarityEnum::Uncommon:
            return "Uncommon";
        case RarityEnum::Rare:
            return "Rare";
        case RarityEnum::Epic:
            return "Epic";
        case RarityEnum::Legendary:
            return "Legendary";
        default:
            return "";
    }
}

std::string GetRarityDisplayName(std::string_view rarity) {
    const Look* look = Find(rarity);
    // An unknown name comes back as it is, so the empty one stays empty.
    return look ? Loc::T(look->term) : std::string(rarity);
}

std::string GetRarityWithColor(std::string_view rarity) {
    const Look* look = Find(rarity);
    const std::string name = GetRarityDisplayName(rarity);
    return look && look->textColor ? fmt::format("<color=#{}>{}</color>", look->textColor, name) : name;
}

Color ColorOf(std::string_view rarity) {
    const Look* look = Find(rarity);
    return look ? look->light : Hex(0x9FB4C4);
}

float PowerOf(std::string_view rarity) {
    const Look* look = Find(rarity);
    return look ? look->power : 0.2f;
}

bool HasOutline(std::string_view rarity) {
    const Look* look = Find(rarity);
    return look && look->hasOutline;
}

// A common candidate never wins, and anything listed wins over a common best. A best of rank 0
// stays, even against "Legendary".
bool IsBetterRarity(std::string_view best, std::string_view candidate) {
    const Look *old = Find(best), *fresh = Find(candidate);
    if (!fresh) return false;
    if (!old) return true;
    if (old->rank == 0 || old == fresh) return false;
    // A candidate of rank 0 replaces only ranks 1 and 2: "Playmat" wins over "Hero" (2) but not
    // over "Rare" (3). Between ranked names the higher wins, as "Epic" (4) over "Rare".
    return fresh->rank == 0 ? old->rank <= 2 : fresh->rank > old->rank;
}

}  // namespace Rarity
