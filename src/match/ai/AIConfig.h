#pragma once

#include <optional>
#include <string>
#include <string_view>

enum class AISearch { Greedy, Beam };

// What the computer opponent holds a position to be worth (AIEvaluation).
struct AIWeights {
    float HeroHealth = 3;    // per point
    float ShadowEnergy = 0;  // per point
    float Resource = 2;      // each, up to ResourceTarget
    int ResourceTarget = 8;
    float ResourceLate = 2;  // each beyond
    float CardInHand = 3;
    float HandCardCost = 0;  // per point of cost of the cards in hand
    float AllyHealth = 1;    // per point
    float AllyCost = 1;      // per point
    float AllyAttack = 4;    // per point, if it can attack
    float AllyAbility = 2;   // for an ability that costs 8 or less
    float Protector = 0;
    float Stealth = 0;
    float Altitude = 0;
    float Shroud = 0;
    float ItemDurability = 1;  // per point
    float ItemCost = 1;        // per point, of items without durability
    float Attachment = 0;      // each of the side's, on any living hero or ally
    float AttachmentCost = 0;  // per point of its cost
    float Threat = 0;          // per point of damage that the side could deal to the other hero
    float Lethal = 0;          // when that would kill it
    float Victory = 999;       // for a dead hero
};

// How the computer opponent plays: its search with the limits, its rule for sacrifices, its weights.
struct AIConfig {
    static constexpr int SacrificeClassic = 0;
    static constexpr int SacrificePlayers = 1;

    std::string Name = "default";
    int Depth = 1;  // of the greedy search: 0 looks at the position after a move, 1 also at the answer to the turn
    AISearch Search = AISearch::Beam;
    int BeamWidth = 4;
    int TargetOptions = 8;  // answers tried each time a target is needed
    int MaxMovesPerCard = 12;
    int MaxTurnMoves = 10;
    int MaxCopiesPerMove = 2000;
    int Sacrifice = SacrificePlayers;
    AIWeights Weights;

    static AIConfig Default() { return {}; }
    static AIConfig Beam();
    static AIConfig Classic();
    static AIConfig Greedy();
    // A preset's name, then fields to change: "beam BeamWidth=6 Victory=500". None when a word makes no sense.
    static std::optional<AIConfig> Get(std::string_view text);
    // "BeamWidth=6", of this or of its weights. False when there is no such number.
    bool SetWeight(std::string_view text);
    std::string ToString() const;
};
