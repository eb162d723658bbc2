#include <cstdio>
#include <exception>
#include <string_view>

#include "Commands.h"
#include "cardsets/CardSets.h"
#include "engine/base/Log.h"

namespace {

constexpr const char* USAGE =
    "duel plays matches without a window, to try, check and measure the rules.\n"
    "  duel play --seed N [--p1 PLAYER] [--p2 PLAYER] [--deck1 FILE] [--deck2 FILE] [--log]\n"
    "  duel check --matches N --seed S [--cards va]\n"
    "  duel contest --p1 PLAYER --p2 PLAYER [--matches N] [--seed S] [--decks FOLDER]\n"
    "  duel cards [--cards va]\n"
    "  duel bench [--cards va]\n"
    "A PLAYER is random, greedy, classic or beam.\n";

Options Parse(int count, char** arguments) {
    Options options;
    for (int i = 2; i < count; ++i) {
        std::string_view name = arguments[i];
        if (!name.starts_with("--")) throw std::invalid_argument("unexpected " + std::string(name));
        bool hasValue = i + 1 < count && !std::string_view(arguments[i + 1]).starts_with("--");
        options.values[std::string(name.substr(2))] = hasValue ? arguments[++i] : "";
    }
    return options;
}

}  // namespace

int main(int count, char** arguments) {
    std::string_view command = count > 1 ? arguments[1] : "";
    try {
        Options options = Parse(count, arguments);
        LoadCardSets();
        if (command == "play") return PlayCommand(options);
        if (command == "check") return CheckCommand(options);
        if (command == "cards") return CardsCommand(options);
        if (command == "contest") return ContestCommand(options);
        if (command == "bench") return BenchCommand(options);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "duel: %s\n", error.what());
        return 2;
    }
    std::fputs(USAGE, stderr);
    return 2;
}
