#include "cardmodel/SpecificCard.h"

// When Flame Forger is summoned, if you have a weapon, she deals 3 Fire damage to an enemy ally and your weapon loses
// 1 durability.
struct ki054 final : SpecificCard {
    void Init() override {
        Ally("Flame Forger", {.cost = 2,
                              .attack = 2,
                              .health = 3,
                              .sub = Scaleforge,
                              .rarity = Common,
                              .use = Shadow,
                              .attackType = Fire});
    }
    int NumberOfTargets() override { return HasWeapon() ? TargetsIfAny() : 0; }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget() || !HasWeapon() || !PassivesOn()) return;
        if (FirstTarget()->CanBeDamaged(false)) DealDamage(FirstTarget(), 3, Fire);
        for (Card item : CardList(MyItems()))
            if (item->IsWeapon()) item->DecreaseDurability(false, false);
    }

private:
    bool HasWeapon() const {
        return Any(MyItems(), [](Card card) { return card->IsWeapon(); });
    }
};
