#pragma once
#include <string>
#include <string_view>

#include "engine/ui/Sprite.h"

// Players' names travel with a mark of their account and their guild's tag: "+[ABC] Bob".
namespace GameManager {

struct SplitName {
    std::string name;
    int status = 0;  // 99 for "+", 1 for "*"
    std::string tag;
};
SplitName SplitPlayerName(std::string_view fullName);
std::string StripNamePrefix(std::string_view name, int* status = nullptr);
bool NamesAreEqual(std::string_view a, std::string_view b);  // the same player, however it is decorated

std::string NameWithTag(std::string_view name, std::string_view tag);
std::string PlainPlayerName(std::string_view name, int status, std::string_view tag);
bool IsEpicStatus(int status);
bool IsDeveloperName(std::string_view name);

// For texts with tags; whatever the name holds is shown letter for letter.
std::string FormatPlayerName(std::string_view name, int status, std::string_view tag, std::string_view color = "");
std::string FormatMPPlayerName(int side);  // 1 or 2, of the current match

// Heroes are told apart by a number from 1 to 42, whatever their print.
int GetHeroNum1to42(int heroCard);
engine::SpritePtr GetHeroImage(int heroCard);

// The pipeline's "cannot reach the server" in the player's language; any other text as it is.
std::string LocalizeServerError(const std::string& text);
// So for lines such as "Gold: 5", which tell of an account.
std::string LocalizeFigures(const std::string& lines);

}  // namespace GameManager
