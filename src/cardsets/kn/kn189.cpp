#include "cardmodel/SpecificCard.h"

// Pithing Spear has +1 attack while you have a Shadow or Warrior ally. When your hero kills an enemy ally in combat,
// your hero gains 1 shadow energy.
struct kn189 final : SpecificCard {
    void Init() override {
        Weapon("Pithing Spear", {.cost = 3, .attack = 1, .durability = 3, .rarity = Uncommon, .use = Warrior});
    }
    int GetAttackValueChange(Card card) override {
        if (card != parent) return 0;
        auto isComrade = [](Card ally) { return ally->UsableBy == Shadow || Has(ally->UsableBy, Warrior); };
        return !Where(MyAllies(), isComrade).IsEmpty() && PassivesOn() ? 1 : 0;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        Card hero = MyHero();
        if (IsDeadlyBlow(di, hero, damagedCard) && !IsMine(damagedCard) && PassivesOn())
            hero->SetShadowEnergy(hero->ShadowEnergy + 1);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
