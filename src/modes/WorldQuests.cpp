/*
 * Turns the server's reply, or what GamePrefs kept of it, into quests at random places. The
 * constructor takes the chest's place from the free ones first, so seven are left and Add drops
 * any quest beyond them. Places aren't stored, so remembered quests are spread anew.
 */
#include "modes/WorldQuests.h"

#include <algorithm>
#include <numeric>

#include "core/base/GamePrefs.h"
#include "engine/base/Random.h"
#include "session/Requests.h"

WorldQuests::WorldQuests() : locs(LOCATIONS) {
    std::iota(locs.begin(), locs.end(), 0);
    specialLoc = GetRandomLoc();
}

int WorldQuests::GetRandomLoc() {
    // Needs at least one free place. Erasing the chosen one keeps two quests from sharing it.
    const auto chosen = locs.begin() + engine::Random::Range(0, int(locs.size()));
    const int location = *chosen;
    locs.erase(chosen);
    return location;
}

void WorldQuests::Add(Quest quest) {
    if (locs.empty()) return;
    quest.location = GetRandomLoc();
    quests.push_back(std::move(quest));
}

WorldQuests WorldQuests::Read(const std::string& text) {
    constexpr size_t LINES = 7;
    const Reply reply(text);
    WorldQuests read;
    for (int i = 0; i < reply.Number(1) && reply.Has(2 + LINES * size_t(i)); ++i) {
        const size_t line = 2 + LINES * size_t(i);
        read.Add({.id = reply.Number(line),
                  .hero = reply.Number(line + 3),
                  .gold = reply.Number(line + 5),
                  .experience = reply.Number(line + 6),
                  .title = reply.Line(line + 1),
                  .text = reply.Line(line + 2),
                  .deck = reply.Line(line + 4)});
    }
    // Counts the quests that found a place, not those the server announced.
    GamePrefs::SetInt("numQuests", int(read.quests.size()));
    for (size_t i = 0; i < read.quests.size(); ++i) {
        const std::string number = std::to_string(i);
        GamePrefs::SetString("questTitles" + number, read.quests[i].title);
        GamePrefs::SetString("questText" + number, read.quests[i].text);
        GamePrefs::SetInt("questHeroes" + number, read.quests[i].hero);
        GamePrefs::SetString("questDecks" + number, read.quests[i].deck);
    }
    return read;
}

WorldQuests WorldQuests::Remembered() {
    WorldQuests read;
    for (int i = 0; i < std::min(GamePrefs::GetInt("numQuests"), LOCATIONS); ++i) {
        const std::string number = std::to_string(i);
        // The server's id, gold and experience aren't stored; the id becomes 1 and the other two
        // stay 0.
        read.Add({.id = 1,
                  .hero = GamePrefs::GetInt("questHeroes" + number),
                  .title = GamePrefs::GetString("questTitles" + number),
                  .text = GamePrefs::GetString("questText" + number),
                  .deck = GamePrefs::GetString("questDecks" + number)});
    }
    return read;
}

const WorldQuests::Quest* WorldQuests::At(int location) const {
    // Null for the chest's place and for free ones. The pointer leads into quests and lasts only
    // as long as that list is unchanged.
    const auto found = std::ranges::find(quests, location, &Quest::location);
    return found == quests.end() ? nullptr : &*found;
}
