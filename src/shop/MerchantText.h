#pragma once
#include <optional>
#include <string>
#include <vector>

// The server describes its products in English; these say the same in the player's language. What they don't recognise
// stays as it is.
namespace MerchantText {

std::string BoosterDescription(const std::string& setTitle, const std::vector<std::string>& includes, bool foilChance);
std::string CosmeticDescription(const std::string& english, bool isPlaymat);
std::string DeckTitle(const std::string& english);
std::string DeckDescription(const std::string& english);
std::optional<std::string> DeckLine(const std::string& line);
std::string ClassPhrase(const std::string& faction, const std::string& className);

}  // namespace MerchantText
