#include "Workshop.h"

#include <fstream>
#include <iostream>

#include "../Options.h"

namespace fs = std::filesystem;

constexpr const char* USAGE =
    "make_assets SOURCES ICONS OUTPUT [ONLY]\n"
    "  SOURCES  this folder, with the lists of cards\n"
    "  ICONS    icons.json, as fetch-icons leaves it\n"
    "  OUTPUT   the folder that the game loads its resources from\n"
    "  ONLY     makes only files whose path contains this text\n";

int main(int count, char** arguments) {
    try {
        Options(count, arguments, USAGE);
        if (count < 4) return std::cerr << USAGE, 2;
        const fs::path sources = arguments[1], output = arguments[3];
        const IconBook icons(arguments[2]);
        Workshop shop(sources, output, icons);

        nlohmann::json cards = nlohmann::json::array();
        std::vector<fs::path> lists;
        for (const auto& entry : fs::directory_iterator(sources))
            if (entry.path().extension() == ".json") lists.push_back(entry.path());
        std::sort(lists.begin(), lists.end());
        for (const fs::path& list : lists)
            for (auto& card : nlohmann::json::parse(std::ifstream(list))) cards.push_back(std::move(card));

        orderMusic(shop);  // the longest pieces of work go first
        orderCosmetics(shop);
        orderIllustrations(shop, cards);
        orderCardParts(shop);
        orderNumbers(shop);
        orderInterface(shop);
        orderEffects(shop);
        orderSounds(shop);
        shop.order("CREDITS.md", {"../../docs/credits.md"}, "", [&](const auto& file) {
            fs::copy_file(sources / "../../docs/credits.md", file, fs::copy_options::overwrite_existing);
        });
        return shop.work(count > 4 ? arguments[4] : "") ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "make_assets: " << error.what() << "\n";
        return 1;
    }
}
