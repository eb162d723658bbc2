#include "cardmodel/SpecificCard.h"

// Furrion Terror takes no Fire damage. When it is summoned, it deals 2 Fire damage to all other allies.
struct om028 final : SpecificCard {
    void Init() override {
        Ally("Furrion Terror",
             {.cost = 5, .attack = 4, .health = 3, .rarity = Rare, .use = Shadow, .attackType = Fire});
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!PassivesOn()) return;
        for (Card ally : AllAllies()) DealDamage(ally, 2, Fire);
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum damageType, bool) override {
        return check == parent && damageType == Fire && PassivesOn() ? damage + 99 : 0;
    }
};
