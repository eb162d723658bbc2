/*
 * Using the ability only sets a flag, which the ambush check reads until the turn ends.
 */
#include "cardmodel/SpecificCard.h"

// 0: Friendly allies have ambush this turn.
struct va106 final : SpecificCard {
    bool usedAbility = false;  // this turn

    void Init() override {
        Artifact("Assassin's Cloak", {.cost = 2, .rarity = Common, .use = Rogue, .abilityCost = 0});
    }
    void OnUseAbility() override {
        usedAbility = true;
        for (Card ally : MyAllies()) DoNewEffect(shadowCloud, ally);
    }
    void OnTurnEnd() override { usedAbility = false; }
    // Asked per card, so an ally arriving after the use has ambush too.
    bool CheckHasAmbush(Card card) override { return usedAbility && IsMyAlly(card); }
};
