#include "cardsets/ki/Families.h"

// Duration 1. When its duration ends, deal 5 damage to the enemy hero. 1VA: Destroy a friendly ally and exile Curse of
// Doom. Your opponent may use this ability too.
struct ki071 final : LastingSupport<1> {
    void Init() override {
        Support("Curse of Doom", {.cost = 3, .rarity = Common, .use = Mage, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
        parent->UsableByAnyone = true;
    }
    void OnLastTurn() override { SpellDamage(TheirHero(), 5); }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        if (Card ally = FirstTarget(); ally && !IsImmune(ally)) SpellDamage(ally, 99);
        GameModel::Exile(parent, true, false);
    }
};
