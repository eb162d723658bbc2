#include "cardmodel/SpecificCard.h"

// Can't attack or defend while it has 2 attack or less. When Caged Savage takes damage, it gains 1 attack.
struct tz018 final : SpecificCard {
    void Init() override {
        Ally(
            "Caged Savage",
            {.cost = 1, .attack = 0, .health = 6, .sub = Ravager, .rarity = Common, .use = Shadow, .attackType = Claw});
    }
    bool CanAttack(Card) override { return CanDefend(); }
    bool CanDefend() override { return parent->Attack > 2 || !PassivesOn(); }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard != parent || di.DamageType == AttackTypeEnum::HealthReduction || !PassivesOn()) return;
        parent->GainBaseAttack(1);
        parent->UpdateAttack();  // it strikes back with it
    }
    std::string GetPopupContentForCard(Card check) override {
        return check == parent && !CanDefend() ? Popup("Can't attack or defend.") : "";
    }
};
