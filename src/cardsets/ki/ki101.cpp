#include "cardmodel/SpecificCard.h"

// Stealth. After Silent Assassin deals combat damage for the first time, he loses stealth and 2 attack.
struct ki101 final : SpecificCard {
    bool firstTimeDone = false;

    void Init() override {
        Ally("Silent Assassin",
             {.cost = 2, .attack = 3, .health = 3, .rarity = Uncommon, .use = Rogue, .keywords = Stealth});
    }
    void OnAttackDamage(Card attacker, Card) override {
        if (attacker != parent || firstTimeDone || !PassivesOn()) return;
        firstTimeDone = true;
        parent->GainBaseAttack(-2);
        parent->RemoveKeywordAbility(Stealth);
    }
};
