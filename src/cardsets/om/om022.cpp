#include "cardmodel/SpecificCard.h"

// A weapon that damages Rust Weevil in combat loses 1 more durability. If that damage kills Rust Weevil, exile the
// weapon.
struct om022 final : SpecificCard {
    Card lastMeal;  // the weapon that killed it

    void Init() override {
        Ally("Rust Weevil", {.cost = 3, .attack = 2, .health = 5, .rarity = Common, .use = Shadow, .attackType = Claw});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        GameData& data = GameModel::Data();
        if (damagedCard != parent || di.Damage <= 0 || !di.IsCombatDamage) return;
        Card weapon = GameModel::GetWeapon(FoeOf(parent, data.Attacker, data.Target));
        if (!weapon || !PassivesOn()) return;
        if (di.Damage < parent->CurHealth)
            data.WeaponShouldLoseAdditionalDurability = true;
        else
            lastMeal = weapon;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && lastMeal && GameModel::ItemsContains(lastMeal) && PassivesOn())
            GameModel::Exile(lastMeal, true, false);
    }
};
