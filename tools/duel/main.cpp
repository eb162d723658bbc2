/*
 * Loads the card sets and hands the options to the command named by the first word; what the
 * command returns becomes the exit code. An exception ends in a message and code 2, and so does a
 * missing or unknown command, with the usage text.
 */
#include <cstdio>
#include <exception>
#include <string>

#include "Commands.h"
#include "cardsets/CardSets.h"
#include "engine/base/Log.h"

namespace {

constexpr const char* USAGE =
    "duel plays matches without a window, to try, check and measure the rules.\n"
    "  duel play --seed N [--p1 PLAYER] [--p2 PLAYER] [--deck1 FILE] [--deck2 FILE] [--log]\n"
    "  duel check --matches N --seed S [--p1 PLAYER] [--cards va] [--few]\n"
    "  duel contest --p1 PLAYER --p2 PLAYER [--matches N] [--seed S] [--decks FOLDER]\n"
    "  duel cards [--cards va]\n"
    "  duel bench [--cards va]\n"
    "A PLAYER is random, greedy, classic or beam.\n";

}  // namespace

int main(int count, char** arguments) {
    try {
        const Options options(count, arguments, USAGE);
        // The first word is the command. A second one is refused, so a value typed without its
        // option doesn't go unnoticed.
        if (options.words.size() > 1) throw std::invalid_argument("unexpected " + options.words[1]);
        const std::string command = options.words.empty() ? "" : options.words[0];
        // Comes before every command, so the commands find the cards loaded.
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
