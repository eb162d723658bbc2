#include "cardmodel/SpecificCard.h"

// 1VA: Until the start of your next turn, Fire damage to enemies is increased by 1.
struct kn198 final : SpecificCard {
    bool abilityActive = false;

    void Init() override {
        Weapon("Flameforged Scepter", {.cost = 4,
                                       .attack = 1,
                                       .durability = 3,
                                       .rarity = Epic,
                                       .use = Mage | Elemental,
                                       .attackType = Fire,
                                       .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override { abilityActive = true; }
    void OnTurnStart() override { abilityActive = false; }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return abilityActive && type == Fire && !IsMine(check) ? -1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return abilityActive && !IsMine(check) ? Popup("Fire damage to it is increased by 1.") : "";
    }
};
