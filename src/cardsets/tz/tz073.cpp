#include "cardmodel/SeekCards.h"

// When Krugal Trapper is summoned, seek a trap or Hunter artifact that costs 4 or less.
struct tz073 final : SeekWhenSummoned {
    void Init() override {
        Ally("Krugal Trapper", {.cost = 2,
                                .attack = 1,
                                .health = 3,
                                .sub = Krugal,
                                .rarity = Common,
                                .use = Hunter,
                                .attackType = Bow,
                                .keywords = Seek});
    }
    bool IsSought(Card card) const override {
        return card->CastCost < 5 &&
               (card->IsA(CardSubTypeEnum::Trap) || (card->IsArtifact() && card->UsableBy == Hunter));
    }
};
