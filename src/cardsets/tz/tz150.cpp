#include "cardmodel/SpecificCard.h"

// 0VA: Deal 1 Electric damage to an enemy ally. It has no passive abilities this turn. At the end of the turn, Stun
// Turret loses 1 durability.
struct tz150 final : SpecificCard {
    Card usedOn;
    bool abilityUsed = false;

    void Init() override {
        Artifact(
            "Stun Turret",
            {.cost = 3, .durability = 2, .rarity = Uncommon, .use = Neutral, .abilityCost = 0, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        abilityUsed = true;
        usedOn = FirstTarget();
        SpellDamage(usedOn, 1, Electric);
    }
    void OnTurnEnd() override {
        usedOn = {};
        if (std::exchange(abilityUsed, false)) LoseDurability();
    }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    bool CheckCanUsePassiveAbilities(Card check) override { return check != usedOn; }
    std::string GetPopupContentForCard(Card check) override {
        return check == usedOn ? Popup("Lost all passive abilities.") : "";
    }
};
