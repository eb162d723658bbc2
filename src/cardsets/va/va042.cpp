#include "cardmodel/SpecificCard.h"

// 2: Keldor has +2 attack until the start of your next turn.
struct va042 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Keldor",
             {.cost = 3, .attack = 2, .health = 5, .sub = Undead, .rarity = Common, .use = Shadow, .abilityCost = 2});
    }
    void OnUseAbility() override {
        usedAbility = true;
        parent->UpdateAttack();
    }
    int GetAttackValueChange(Card card) override { return usedAbility && card == parent ? 2 : 0; }
    void OnTurnStart() override { usedAbility = false; }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+2 attack.") : "";
    }
};
