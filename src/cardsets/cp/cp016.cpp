#include "cardmodel/SpecificCard.h"

// Stealth. When Darkwood Panther attacks, it loses stealth and gains protector.
struct cp016 final : SpecificCard {
    void Init() override {
        Ally("Darkwood Panther", {.cost = 4,
                                  .attack = 2,
                                  .health = 5,
                                  .sub = Wild,
                                  .rarity = Uncommon,
                                  .use = Neutral,
                                  .attackType = Claw,
                                  .keywords = Stealth});
    }
    void OnEnterCombat(Card attacker, Card) override {
        if (attacker != parent) return;
        parent->Keywords &= ~Stealth;  // silenced or not
        parent->SetKeywordAbility(Protector);
    }
};
