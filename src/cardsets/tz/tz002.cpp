#include "cardmodel/SpecificCard.h"

// Takes no Electric damage. Your other Homunculus allies have +1 attack.
struct tz002 final : SpecificCard {
    void Init() override {
        Ally("Entangled Wisp", {.cost = 3,
                                .attack = 3,
                                .health = 4,
                                .sub = Homunculus,
                                .rarity = Rare,
                                .use = Human,
                                .attackType = Electric});
    }
    int GetAttackValueChange(Card card) override {
        return card != parent && IsMyAlly(card) && card->IsA(Homunculus) && PassivesOn() ? 1 : 0;
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum damageType, bool) override {
        return check == parent && damageType == Electric && PassivesOn() ? damage + 99 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
