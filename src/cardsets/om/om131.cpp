#include "cardmodel/SpecificCard.h"

// While your hero has 2 or more shadow energy, Blazing Shield loses no durability in combat, Ice damage to your hero is
// reduced by 1 and enemies that attack it are set ablaze.
struct om131 final : SpecificCard {
    void Init() override {
        Armor("Blazing Shield", {.cost = 3, .defense = 0, .durability = 1, .rarity = Uncommon, .use = Mage});
    }
    int GetExtraDurabilityLoss(Card card) override {
        return card == parent && GameModel::Data().InCombat && IsBurning() ? -99 : 0;
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum damageType, bool) override {
        return check == MyHero() && damageType == Ice && IsBurning() ? 1 : 0;
    }
    void OnEnterCombat(Card attacker, Card target) override {
        if (target == MyHero() && !IsMine(attacker) && IsBurning()) attacker->SetOnFire(target);
    }

private:
    bool IsBurning() const { return MyHero()->ShadowEnergy > 1 && PassivesOn(); }
};
