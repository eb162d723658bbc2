/*
 * Holds what a match starts from: both decks, the settings of the battle and the game speed.
 * ParseDeck accepts a deck in several written forms and falls back on StarterDeck, which reads a
 * hero's list from the data folder. ChoosePractice fills playerDeck and enemyDeck from the same
 * lists, while ResetBattleVariables clears the rest and leaves the decks alone. All of it is kept
 * in the one object that Instance returns.
 */
#include "matchscreen/MatchSession.h"

#include <algorithm>

#include "cardmodel/OrvantaCard.h"
#include "core/SessionHooks.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"

using namespace engine;

namespace {

constexpr int HEROES = 20;
// The order matters: a name's index plus 1 is the hero's number.
constexpr const char* HERO_NAMES[HEROES] = {"boris",     "amber",    "victor",      "gwen",        "nishaven",
                                            "eladwen",   "jericho",  "zhanna",      "lance",       "serena",
                                            "ter",       "logan",    "banebow",     "baduruu",     "majiya",
                                            "gravebone", "darkclaw", "moonstalker", "elementalis", "zaladar"};

// "3x Name", "Name x3": takes the count out of the line.
int TakeCount(std::string& line) {
    // The "x" and the blank belong to the match, so "12x Name" is not taken for 1 or 2. Without a
    // count from 1 to 15 the line stays as it is and counts once.
    for (int n = 1; n <= 15; ++n) {
        const std::string before = std::to_string(n) + "x ", after = " x" + std::to_string(n);
        if (line.starts_with(before)) {
            line.erase(0, before.size());
            return n;
        }
        if (line.ends_with(after)) {
            line.resize(line.size() - after.size());
            return n;
        }
    }
    return 1;
}

std::vector<int> ReadNames(std::string_view text) {
    std::vector<int> deck;
    for (std::string line : Split(text, "\n")) {
        // Blanks at the ends would hide the count from TakeCount.
        line = Trim(line);
        if (line.empty()) continue;
        const int count = TakeCount(line);
        // A name that is not known gives 0 and is skipped.
        if (const int id = OrvantaCard::GetCardNumberByName(line)) deck.insert(deck.end(), size_t(count), id);
    }
    return deck;
}

std::vector<int> ReadIds(std::string_view text, std::string_view separator) {
    std::vector<int> deck;
    // Entries that are no number are dropped: "4, x, 7" gives 4 and 7.
    for (const std::string& entry : Split(text, separator))
        if (const auto id = ParseInt(Trim(entry))) deck.push_back(int(*id));
    return deck;
}

}  // namespace

MatchSession& MatchSession::Instance() {
    static MatchSession session;
    return session;
}

std::vector<int> MatchSession::StarterDeck(int hero) {
    if (hero < 1 || hero > HEROES) return {};
    // File names start with two digits and a dash: hero 3 looks for "03-".
    const std::string start = fmt::format("{:02}-", hero);
    std::error_code error;
    // With the error code, a folder that cannot be opened yields no files instead of throwing, and
    // the log line below is reached.
    for (auto& file : std::filesystem::directory_iterator(Files::DataFolder() / "decks", error))
        if (file.path().filename().string().starts_with(start))
            if (const auto text = Files::Read(file.path())) return ReadIds(*text, "\n");
    Log::Error("The starter deck of hero {} is missing", hero);
    return {};
}

std::vector<int> MatchSession::ParseDeck(std::string_view written) {
    const std::string text(Trim(written));
    // The order decides: several lines are card names, commas separate card ids, and a lone number
    // is a hero, so "7" gives the starter deck of hero 7. Trimming first keeps a trailing line
    // break from making a list of it.
    if (text.find('\n') != text.npos) return ReadNames(text);
    if (text.find(',') != text.npos) return ReadIds(text, ",");
    if (const auto number = ParseInt(text)) return StarterDeck(int(*number));
    const std::string name = ToLower(text);
    // Only the beginning has to fit: "Gwen deck" finds index 3 and so hero 4.
    for (int i = 0; i < HEROES; ++i)
        if (name.starts_with(HERO_NAMES[i])) return StarterDeck(i + 1);
    Log::Error("Unknown hero name for deck: {}", name);
    return {};
}

void MatchSession::ChoosePractice(int playersHero, int opponentsHero) {
    // Draws again while the hero is 0 or the one to avoid; any other number is returned unchanged.
    const auto choose = [](int hero, int but) {
        while (hero == 0 || hero == but) hero = Random::Range(1, HEROES + 1);
        return hero;
    };
    // A deck that was chosen earlier is kept unless a hero is asked for.
    if (playersHero || playerDeck.empty()) playerDeck = StarterDeck(choose(playersHero, 0));
    // The deck's first entry is taken for the hero's number, so a deck that begins with 5 keeps
    // hero 5 from being drawn as opponent. One named outright may still be the same.
    const int own = playerDeck.empty() ? 0 : playerDeck[0];
    enemyDeck = StarterDeck(opponentsHero ? opponentsHero : choose(0, own));
}

void MatchSession::ResetBattleVariables() {
    mpIsObserving = false;
    mid = qid = conditionTurns = 0;
    missionPre = missionMidOpponent = missionMidPlayer = missionPost = "";
    mpHistory.clear();
    mpState = mpVictor = "";
    mpTurnIndex = 0;
    isCardDraging = false;
    buttonPressCountdown = 0;
    SetGameSpeed(GamePrefs::GetFloat("speed", 4));
}

void MatchSession::PressedGUIButton(const std::string& sound) {
    Instance().buttonPressCountdown = 0.3f;
    SessionHooks::PressedGUIButton(sound);
}

void MatchSession::SetGameSpeed(float setting) {
    gameSpeed = setting;
    // Any setting other than 1, 2 or 3 gives the fastest pace, 0.5.
    oneSecond = setting == 1 ? 1.25f : setting == 2 ? 1 : setting == 3 ? 0.75f : 0.5f;
}
