#pragma once

#include <string>
#include <vector>

#include "cardmodel/Card.h"

enum class MoveKind { Mulligan, SkipMulligan, Sacrifice, SkipSacrifice, Cast, Ability, Attack, EndTurn };

// One decision of a side, with what followed from it.
struct AIMove {
    static constexpr int NoCard = -1;
    // Answers to a request for a target, besides the guids of cards.
    static constexpr int NoTarget = -1;       // takes the act back
    static constexpr int DoneTargeting = -2;  // goes on with the targets picked so far
    static constexpr int Undecided = -3;      // the trial stops here, to be made again with an answer

    MoveKind Kind = MoveKind::EndTurn;
    int CardGuid = NoCard;
    std::vector<int> Targets;  // the answers given, in order
    std::vector<int> Parts;    // guids of the second parts cast afterwards, in order

    AIMove() = default;
    AIMove(MoveKind kind, int guid) : Kind(kind), CardGuid(guid) {}
    AIMove(MoveKind kind, ::Card card) : AIMove(kind, card ? card.Guid() : NoCard) {}

    ::Card Card() const { return CardGuid == NoCard ? ::Card() : ::Card(CardGuid); }
    // Who strikes: the hero, when the card is a weapon.
    ::Card Attacker() const;
    AIMove WithoutTargets() const { return {Kind, CardGuid}; }
    std::string ToString() const;
};
