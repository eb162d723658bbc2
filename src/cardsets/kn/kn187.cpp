#include "cardmodel/SpecificCard.h"

// 0VA: This turn, your hero deals 2 more damage in combat with allies, and 1 more with heroes. Use only if a card was
// discarded this turn.
struct kn187 final : SpecificCard {
    bool abilityActive = false;

    void Init() override {
        Weapon(
            "Dagger of Fate",
            {.cost = 3, .attack = 1, .durability = 3, .rarity = Uncommon, .use = Mage | Elemental, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override { return GameModel::Data().DiscardedFromAnywhereThisTurn; }
    void OnUseAbility() override { abilityActive = true; }
    void OnTurnEnd() override { abilityActive = false; }
    int GetAttackDamageIncrease(Card check, int) override { return BonusAgainst(check, GameModel::Data().Target); }
    int GetDefendDamageIncrease(Card check, int) override { return BonusAgainst(check, GameModel::Data().Attacker); }
    float AI_ActionScore() override {
        if (!GameModel::ItemsContains(parent)) return AI_ActionScoreHeroItem();
        return abilityActive ? -100 : 50;
    }

private:
    int BonusAgainst(Card weapon, Card foe) const {
        if (!abilityActive || weapon != parent || !foe) return 0;
        return foe->IsAlly() ? 2 : foe->IsHero() ? 1 : 0;
    }
};
