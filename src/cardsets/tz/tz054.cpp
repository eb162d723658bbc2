#include "cardmodel/SpecificCard.h"

// Deal 1 damage to up to 3 target allies. Deal 1 more if your hero has a weapon, and 1 more if it has armor.
struct tz054 final : SpecificCard {
    void Init() override { Ability("Flurry of Blows", {.cost = 2, .rarity = Common, .use = Warrior, .targets = 3}); }
    CardList GetTargets() override {
        return TargetableAllies([this](Card ally) { return !targets.Contains(ally); });
    }
    void OnCast() override {
        const int damage = 1 + (MyWeapon() ? 1 : 0) + (MyArmor() ? 1 : 0);
        for (Card ally : CardList(targets)) SpellDamage(ally, damage, AttackTypeEnum::None);
        MoveCastCardToGraveyard();
    }
};
