#include "cardmodel/SpecificCard.h"

// Abilities that are paid with shadow energy don't affect Disciple of Aldmor.
struct om021 final : SpecificCard {
    void Init() override {
        Ally("Disciple of Aldmor",
             {.cost = 4, .attack = 2, .health = 6, .sub = Aldmor, .rarity = Uncommon, .use = Shadow});
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum, bool) override {
        return check == parent && GameModel::Data().UsedShadowEnergy && PassivesOn() ? damage : 0;
    }
    bool IsImmuneToShadowAbilities() override { return PassivesOn() || SpecificCard::IsImmuneToShadowAbilities(); }
};
