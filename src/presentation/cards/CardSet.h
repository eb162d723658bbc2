#pragma once

// The printed sets, then the cosmetics that share the card ids, then two filter values that never name a
// card.
enum class CardSet {
    Vessarite = 0,
    Omenreach = 1,
    Skeinfall = 2,
    Tarnholds = 3,
    Kindlerise = 4,
    Campaign = 33,
    Sleeves = 51,
    Playmat = 54,
    Pets = 55,
    AltHeroes = 61,
    Extras = 62,
    Any = 63,
};
