/*
 * Lets the game's AI decide in the current match and hands its decision back as a token, without
 * applying it. The controller writes into the match record, so the record is changed for the
 * search, read, and then put back.
 */
#include "ComputerPlayer.h"

#include <stdexcept>

#include "cardmodel/SpecificCard.h"
#include "engine/base/Clock.h"

std::string ComputerPlayer::Next() {
    engine::HeldClock noHurry;
    MatchRecord& record = GameModel::Record();
    // The destructor also runs when one of the checks below throws. The reference must stay the
    // first member, as the others are initialised from it.
    struct Restore {
        MatchRecord& record;
        std::string history = record.mpHistory;
        int turnIndex = record.mpTurnIndex, level = record.level;
        bool isObserving = record.mpIsObserving;
        ~Restore() {
            record.mpHistory = history;
            record.mpTurnIndex = turnIndex;
            record.level = level;
            record.mpIsObserving = isObserving;
        }
    } restore{record};
    record.mpIsObserving = false;  // it writes its decision into the history
    record.level = 100;            // against beginners it sacrifices at random

    std::uint64_t before = GameModel::Hash();
    controller.Decide();
    for (int frame = 0; controller.IsThinking() && frame < 1000; ++frame) CoroutineManager::Update();
    if (GameModel::Hash() != before) throw std::logic_error("The computer's search has changed the match");
    // The decision is whatever was appended: if "M-S-" became "M-S-C12", the token is "C12". A
    // search cut off after 1000 frames leaves nothing here and ends in the throw below.
    std::string token = record.mpHistory.substr(restore.history.size());
    if (token.empty()) throw std::logic_error("The computer has not decided: " + controller.DescribeState());
    return token;
}
