/*
 * Turns moves into short text tokens and appends them to the match history, which has no
 * separators. RecordMove builds the token, moves the applied position on for local moves, and lets
 * the session send the history in a network match. Names are compared here in a reduced form.
 */
#include "match/MatchRecord.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "match/MatchLog.h"

namespace {

// A name without its guild's tag and the marks of its account, in lower case.
std::string PlainName(std::string_view name) {
    // For "[AB] Bob" the bracket is at 3, so five characters go and "Bob" stays. The min covers a
    // name that ends with the bracket.
    if (std::size_t tag = name.find(']'); tag != name.npos) name.remove_prefix(std::min(name.size(), tag + 2));
    std::string plain = engine::ToLower(name);
    std::erase_if(plain, [](char c) { return c == '*' || c == '+' || c == '@'; });
    return plain;
}

}  // namespace

std::string MatchRecord::Token(MoveTypeEnum move, Card card, bool isSubMove) {
    std::string guid = card ? std::to_string(card.Guid()) : "-";
    switch (move) {
        case MoveTypeEnum::mulligan:
            // A mulligan's token tells just whether a card was given, not its guid.
            return card ? "M0" : "M-";
        case MoveTypeEnum::sacrifice:
            return "S" + guid;
        case MoveTypeEnum::cast:
            return (isSubMove ? "c" : "C") + guid;
        case MoveTypeEnum::attack:
            return "A" + guid;
        case MoveTypeEnum::target:
            return "T" + guid;
        case MoveTypeEnum::endTurn:
            return "ET";
        case MoveTypeEnum::targetNoSecondsLeft:
            return "Tt";
    }
    return "";
}

void MatchRecord::RecordMove(MoveTypeEnum move, Card card, bool isSubMove) {
    if (GameModel::IsSimulating() || mpIsObserving) return;
    std::string token = Token(move, card, isSubMove);
    mpHistory += token;
    // The local player's moves are applied already; the other side's are left to its replay.
    if (GameModel::CurSide() == OwnerSideEnum::Player) mpTurnIndex += static_cast<int>(token.size());
    LogMatch("*** Recorded move side {}: {}", NameOf(GameModel::CurSide()), token);
    // Comes after the append, since LinkCommand sends the whole history.
    if (mid != 0) LinkCommand();
}

bool MatchRecord::NamesAreEqual(std::string_view a, std::string_view b) const { return PlainName(a) == PlainName(b); }
