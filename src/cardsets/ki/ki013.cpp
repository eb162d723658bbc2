#include "cardsets/ki/Families.h"

// Predator. When Pride Mender is summoned, reveal the top card of your deck. If it is a Felinian ally, discard it and
// friendly allies gain +1 health. Otherwise shuffle your deck.
struct ki013 final : FelinianSeer {
    void Init() override {
        Ally("Pride Mender", {.cost = 3,
                              .attack = 2,
                              .health = 4,
                              .sub = Felinian,
                              .rarity = Common,
                              .use = Human,
                              .keywords = Predator});
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!PassivesOn() || !FindsFelinian()) return;
        for (Card ally : CardList(MyAllies()))
            if (ally->CurHealth > 0) ally->GainHealth(1);
    }
};
