#pragma once
#include <string>
#include <vector>

// The battles that the server offers on the world map, each at a place of its own. Offline they are those of the last
// visit.
struct WorldQuests {
    static constexpr int LOCATIONS = 8;
    struct Quest {
        int id = 0, location = 0, hero = 0, gold = 0, experience = 0;
        std::string title, text, deck;
    };
    std::vector<Quest> quests;
    int specialLoc = 0;  // where the daily chest stands

    static WorldQuests Read(const std::string& reply);  // and remembers them
    static WorldQuests Remembered();
    const Quest* At(int location) const;

private:
    WorldQuests();
    int GetRandomLoc();
    void Add(Quest quest);  // as long as there is room
    std::vector<int> locs;  // free ones
};
