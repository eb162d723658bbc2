#pragma once
#include <string>
#include <string_view>

#include "engine/base/Types.h"

// How precious a card is, told by names: "Uncommon", "Hero", "Rare", "Epic", "Legendary", "Foil", "Alternate Art",
// "Card Sleeves", "Playmat"; a common card's is empty.
namespace Rarity {

std::string_view GetRarityName(int cardId);
std::string GetRarityDisplayName(std::string_view rarity);
std::string GetRarityWithColor(std::string_view rarity);  // rich text
engine::Color ColorOf(std::string_view rarity);           // of its light and outline
float PowerOf(std::string_view rarity);                   // of that light: common 0.2, rare 0.8, legendary 1.4
bool HasOutline(std::string_view rarity);
// Whether the candidate is told instead of the best so far.
bool IsBetterRarity(std::string_view best, std::string_view candidate);

}  // namespace Rarity
