#include "cardmodel/SpecificCard.h"

// When a friendly ally would be dealt damage, reveal Decoy Trap and prevent that damage.
struct kn087 final : SpecificCard {
    void Init() override { Trap("Decoy Trap", {.cost = 2, .rarity = Uncommon, .use = Hunter}); }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum, bool) override {
        if (damage <= 0 || !IsMyAlly(check) || !IsTrapReady()) return 0;
        Spring();
        return damage + 99;
    }
};
