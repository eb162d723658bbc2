#include "cardmodel/SpecificCard.h"

// Damage to Armored Packbeast is reduced by 1. At the end of your turn, heal the cards next to it for 1.
//
// The first ally of the row stands next to its hero.
struct tz033 final : SpecificCard {
    void Init() override {
        Ally("Armored Packbeast", {.cost = 3,
                                   .attack = 1,
                                   .health = 4,
                                   .sub = Homunculus,
                                   .rarity = Common,
                                   .use = Neutral,
                                   .attackType = Claw});
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return check == parent && PassivesOn() ? 1 : 0;
    }
    void OnTurnEnd() override {
        if (!PassivesOn()) return;
        if (IsAdjacentTo(MyHero())) Heal(MyHero(), 1);
        for (Card ally : CardList(MyAllies()))
            if (IsAdjacentTo(ally)) Heal(ally, 1);
    }
};
