#include "cardmodel/SpecificCard.h"

// 3VA: Until the start of your next turn, your hero has ambush and your weapon has +2 attack.
struct va017 final : SpecificCard {
    bool isUsedAbility = false;

    void Init() override { Hero("Darkclaw", {.health = 28, .use = Shadow | Vorrak, .abilityCost = 3}); }
    void OnUseAbility() override {
        isUsedAbility = true;
        if (Card weapon = MyWeapon()) weapon->UpdateAttack();
    }
    bool CheckHasAmbush(Card check) override { return isUsedAbility && check == parent; }
    int GetAttackValueChange(Card card) override { return isUsedAbility && card == MyWeapon() ? 2 : 0; }
    void OnTurnStart() override { isUsedAbility = false; }
    std::string GetPopupContentForCard(Card check) override {
        return isUsedAbility && check == MyWeapon() ? Popup("+2 attack.") : "";
    }
    float AI_ActionScore() override { return MyWeapon() ? 100 : -100; }
};
