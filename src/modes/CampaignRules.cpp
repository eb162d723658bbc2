/*
 * Works out what the campaign screen shows and allows from the session's progress and from the
 * short texts in the mission data, and sets up the match for a chosen mission. It keeps no state
 * of its own: progress is read from GameManager, negative for a closed mission and otherwise the
 * stars won, and Begin writes its results there.
 */
#include "modes/CampaignRules.h"

#include <algorithm>
#include <array>

#include "core/base/Loc.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "session/Decks.h"
#include "session/Match.h"

using namespace engine;

namespace CampaignRules {

bool IsMapOpen(int map) { return GameManager::GetProgressForMission(map, 1) >= 0; }

// Closed missions count as 0, so that their negative progress does not eat up stars won elsewhere.
int StarsOfMap(int map) {
    int stars = 0;
    for (int mission = 1; mission <= MISSIONS; ++mission)
        stars += std::max(0, GameManager::GetProgressForMission(map, mission));
    return stars;
}

int NextStar(int progress) { return std::min(progress + 1, STARS); }

// Nothing is offered before the first star. One star offers difficulties 1 and 2, two stars all
// three.
bool IsOffered(int star, int progress) { return progress >= std::max(1, star - 1); }

// Reads items in any order and ignores spaces around them. A number that cannot be parsed counts
// as 0, and of two items with the same unit the last one holds.
Reward ReadReward(const std::string& reward) {
    Reward read;
    for (const std::string& item : Split(reward, ",")) {
        const std::string text(Trim(item));
        const auto amount = [&](size_t unit) { return ParseInt(text.substr(0, text.size() - unit)).value_or(0); };
        if (text.ends_with("xp"))
            read.experience = amount(2);
        else if (text.ends_with("g"))
            read.gold = amount(1);
        else if (!text.empty())
            Log::Warning("Unknown mission reward: {}", text);
    }
    return read;
}

// "turns:8" gives 8; another condition, or an unreadable number, gives 0.
int TurnsToSurvive(const std::string& condition) {
    constexpr std::string_view TURNS = "turns:";
    return condition.starts_with(TURNS) ? ParseInt(condition.substr(TURNS.size())).value_or(0) : 0;
}

std::string Objective(const CampaignMissionInfo& mission) {
    // This one sentence from the data has a translation; other objectives are shown as they were
    // written.
    if (mission.objective == "Defeat all opposing allies") return Loc::T("CAMPAIGN_DEFEAT_ALLIES");
    if (!mission.objective.empty()) return mission.objective;
    if (const int turns = TurnsToSurvive(mission.condition)) return Loc::T("CAMPAIGN_SURVIVE_TURNS", turns);
    return Loc::T("CAMPAIGN_DEFEAT_OPPONENT");
}

void Begin(const CampaignMissionInfo& mission) {
    // The reset comes first, so that it cannot undo what is set below.
    GameManager::ResetBattleVariables();
    GameManager::SetEnemyDeck(mission.deck);
    GameManager::Match& match = GameManager::match;
    match.qid = mission.id;
    match.missionSetup = mission.setup;
    match.conditionTurns = TurnsToSurvive(mission.condition);
    GameManager::TakeSpeeches(mission);
}

bool IsHuman(int hero) { return hero <= 10 || (hero >= 21 && hero <= 25) || hero == 31 || hero == 41; }

std::string GetChestFactionClassName(int hero) {
    constexpr const char* CLASSES[] = {"WARRIOR", "HUNTER", "MAGE", "PRIEST", "ROGUE", "VORRAK", "ELEMENTAL"};
    enum { WARRIOR, HUNTER, MAGE, PRIEST, ROGUE, VORRAK, ELEMENTAL };
    // Heroes 1 to 20 share an entry of PAIRS two by two, so hero 7 has index 3, a priest. Heroes
    // 21 to 30 have one entry of SECOND each, so hero 22 is a mage.
    constexpr std::array<int, 10> PAIRS{WARRIOR, HUNTER, MAGE, PRIEST, ROGUE, WARRIOR, HUNTER, MAGE, VORRAK, ELEMENTAL},
        SECOND{WARRIOR, MAGE, HUNTER, PRIEST, ROGUE, WARRIOR, MAGE, HUNTER, VORRAK, ELEMENTAL};
    int kind = -1;
    if (hero >= 1 && hero <= 20) kind = PAIRS[size_t(hero - 1) / 2];
    if (hero >= 21 && hero <= 30) kind = SECOND[size_t(hero - 21)];
    if (hero == 31) kind = MAGE;
    if (hero == 32) kind = WARRIOR;
    if (hero == 41) kind = VORRAK;
    if (hero == 42) kind = PRIEST;
    if (kind < 0) return "";
    return Loc::T("CAMPAIGN_CHEST_CLASS", Loc::T(IsHuman(hero) ? "FACTION_HUMAN" : "FACTION_SHADOW"),
                  Loc::T(std::string("CLASS_") + CLASSES[kind]));
}

std::string ChestRewardRarity(int chest) {
    return Loc::T(chest == 0   ? "CAMPAIGN_CHEST_COMMON"
                  : chest == 1 ? "CAMPAIGN_CHEST_UNCOMMON"
                               : "CAMPAIGN_CHEST_RARE_EPIC");
}

}  // namespace CampaignRules
