#pragma once

#include <cstdint>
#include <memory>

struct OrvantaCard;
struct SpecificCard;
class GameModel;

// What every rule reads of the model it works on, kept in one place because handles and stats are read millions of
// times a second. GameModel::MakeCurrent and the card store write it, nobody else.
struct CurrentMatch {
    OrvantaCard* cards = nullptr;                            // by guid; place 0 stands for no card
    const std::unique_ptr<SpecificCard>* scripts = nullptr;  // by guid
    std::uint32_t places = 1;                                // 1 + the number of cards
    std::uint32_t statKey = 0;                               // what stats are held under
    std::uint64_t playVersion = 1;                           // grows whenever another card or script may be in play
    GameModel* model = nullptr;
};

inline constinit CurrentMatch theMatch;

// Call it after any change of who is in play, where, or whose turn it is.
inline void PlayChanged() { ++theMatch.playVersion; }
