#include "cardmodel/SpecificCard.h"

// 1: Until the start of your next turn, Chimera has +3 attack and 3 less health. Use only while it has more than 3
// health.
struct va046 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Chimera", {.cost = 4,
                         .attack = 2,
                         .health = 6,
                         .rarity = Uncommon,
                         .use = Shadow,
                         .attackType = Claw,
                         .abilityCost = 1});
    }
    bool CanUseAbility() override { return parent->CurHealth > 3; }
    void OnUseAbility() override {
        parent->SetHealth(parent->CurHealth - 3);
        usedAbility = true;
        parent->UpdateAttack();
    }
    int GetAttackValueChange(Card card) override { return usedAbility && card == parent ? 3 : 0; }
    void OnTurnStart() override {
        if (std::exchange(usedAbility, false))
            parent->SetHealth(std::min(parent->CurHealth + 3, int(parent->MaxHealth)));
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+3 attack and reduced by 3 health.") : "";
    }
};
