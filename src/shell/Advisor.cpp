#include "shell/Advisor.h"

#include <algorithm>
#include <iterator>

#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "session/Player.h"

using namespace engine;

namespace {

// By HelpID.
constexpr const char* TERMS[] = {
    "AUTOHELP_SACRIFICE",   "AUTOHELP_SACRIFICE_MORE", "AUTOHELP_SACRIFICE_SKIP", "AUTOHELP_ACTION0",
    "AUTOHELP_ACTION1",     "AUTOHELP_ALLIES",         "AUTOHELP_CARDVIEW",       "AUTOHELP_ENEMYCARD",
    "AUTOHELP_ALLYATTACK",  "AUTOHELP_ALLYABILITY",    "AUTOHELP_HEROVIEW",       "AUTOHELP_HEROABILITY",
    "AUTOHELP_TARGET",      "AUTOHELP_WORLD",          "AUTOHELP_NEWLEVELTWO",    "AUTOHELP_NEWLEVEL",
    "AUTOHELP_DECKBUILDER", "AUTOHELP_MERCHANT",       "AUTOHELP_DRAGANDDROP",    "AUTOHELP_CHALLENGE",
    "AUTOHELP_MELTDOWN",    "AUTOHELP_DAILYREWARDS",   "AUTOHELP_VIDEOREWARDS",   "AUTOHELP_CHAT",
    "AUTOHELP_RESET",       "AUTOHELP_MAINMENU",
};
static_assert(std::size(TERMS) == size_t(HeaderMenu::HelpID::mainmenu) + 1);

// Who comes to a new device with some levels behind him knows how a match goes.
constexpr const char* KNOWN_FROM_LEVEL_3 = "0,1,2,3,4,5,6,7,8,9,10,11,12,13";

std::string Read() {
    const bool isExperienced = GameManager::player.playerLevel > 2;
    return GamePrefs::GetString("helpViewed", isExperienced ? KNOWN_FROM_LEVEL_3 : "");
}

}  // namespace

std::string Advisor::Take(HeaderMenu::HelpID topic) {
    if (!GamePrefs::GetBool("showHelp", true)) return "";
    const std::string viewed = Read(), id = std::to_string(int(topic));
    const auto seen = Split(viewed, ",");
    if (std::ranges::find(seen, id) != seen.end()) return "";
    GamePrefs::SetString("helpViewed", viewed.empty() ? id : viewed + "," + id);
    return Loc::T(TERMS[size_t(topic)]);
}

void Advisor::Forget() { GamePrefs::SetString("helpViewed", ""); }
