#include "Workshop.h"

#include <algorithm>
#include <fstream>
#include <iostream>
#include <set>
#include <sstream>

#include "../Options.h"

namespace fs = std::filesystem;

constexpr const char* USAGE =
    "make_assets SOURCES ICONS OUTPUT [ONLY] [--first-match]\n"
    "  SOURCES  this folder, with the lists of cards\n"
    "  ICONS    icons.json, as fetch-icons leaves it\n"
    "  OUTPUT   the folder that the game loads its resources from\n"
    "  ONLY     makes only files whose path contains this text\n"
    "  --first-match  leaves out what nobody sees before his first match is over\n";

// "va007" for each card that a new player sees at once: those of the core set's starter decks, in which he finds his
// first match, and those that illustrate the server's news. An announcement comes only once.
static std::set<std::string> firstCards(const fs::path& data) {
    constexpr int DECKS = 20;
    std::set<std::string> cards;
    const auto content = nlohmann::json::parse(std::ifstream(data / "server/content.json"), nullptr, true, true);
    for (const char* one : {"announcement", "vote"}) cards.insert(content.at(one).at("picture"));
    for (const auto& item : content.at("news")) cards.insert(item.at("picture"));
    for (const auto& entry : fs::directory_iterator(data / "decks")) {
        if (std::atoi(entry.path().filename().c_str()) > DECKS) continue;
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);)
            if (const int id = std::atoi(line.c_str())) {
                char name[16];
                std::snprintf(name, sizeof name, "va%03d", id);
                cards.insert(name);
            }
    }
    return cards;
}

// Pictures are painted in the order in which a new player comes to see them. The game starts after the first turn.
enum Turn { FIRST_MATCH, SCREENS, SONGS, CORE_SET, OTHER_CARDS };

static Turn turnOf(const fs::path& file, const std::set<std::string>& firstCards) {
    static const std::set<std::string> early = {
        "MainTheme2023", "loading", "login", "menu", "ellos",   "victory",   "defeat", "Advisor",
        "missing",       "forest",  "world", "0",    "back000", "playmat200"};  // the last three: the first table
    const std::string folder = file.parent_path().string(), name = file.stem().string();
    if (folder == "Cards/image_src")
        return firstCards.contains(name) ? FIRST_MATCH : name.starts_with("va") ? CORE_SET : OTHER_CARDS;
    const bool isMapMark = folder == "campaigns/maps" && file.extension() == ".png",
               isOfScreens = folder == "backgrounds" || folder == "environment" || folder == "cards/512" ||
                             folder.starts_with("campaigns");
    if (early.contains(name) || isMapMark) return FIRST_MATCH;
    return folder == "music" ? SONGS : isOfScreens ? SCREENS : FIRST_MATCH;
}

int main(int count, char** arguments) {
    try {
        const Options options(count, arguments, USAGE);
        const bool isFirstMatch = options.Has("first-match");
        const std::vector<std::string>& words = options.words;
        if (words.size() < 3) return std::cerr << USAGE, 2;
        const fs::path sources = words[0], output = words[2];
        const IconBook icons(words[1]);
        Workshop shop(sources, output, icons);

        nlohmann::json cards = nlohmann::json::array();
        std::vector<fs::path> lists;
        for (const auto& entry : fs::directory_iterator(sources))
            if (entry.path().extension() == ".json") lists.push_back(entry.path());
        std::sort(lists.begin(), lists.end());
        for (const fs::path& list : lists)
            for (auto& card : nlohmann::json::parse(std::ifstream(list))) cards.push_back(std::move(card));

        orderMusic(shop);  // the longest pieces of work go first
        orderMaps(shop);
        orderCosmetics(shop);
        orderMats(shop);
        orderIllustrations(shop, cards);
        orderCardParts(shop);
        orderNumbers(shop);
        orderInterface(shop, cards);
        orderEffects(shop);
        orderSounds(shop);
        std::ostringstream credits;
        credits << std::ifstream(sources / "../../docs/credits.md").rdbuf();
        shop.order("CREDITS.md", "main.cpp", credits.str(), [&](const auto& file) {
            fs::copy_file(sources / "../../docs/credits.md", file, fs::copy_options::overwrite_existing);
        });
        const std::string only = words.size() > 3 ? words[3] : "";
        const std::set<std::string> first = firstCards(sources / "../../data");
        const auto turn = [&](const std::vector<std::string>& files) -> std::optional<int> {
            const Turn turn = turnOf(files.front(), first);
            const bool isWanted = std::any_of(files.begin(), files.end(),
                                              [&](const std::string& file) { return file.find(only) != file.npos; });
            return isWanted && (turn == FIRST_MATCH || !isFirstMatch) ? std::optional(turn) : std::nullopt;
        };
        return shop.work(turn) ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "make_assets: " << error.what() << "\n";
        return 1;
    }
}
