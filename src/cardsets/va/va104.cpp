#include "cardmodel/SpecificCard.h"

// Attach to your weapon. Cards that it damages in combat are poisoned.
//
// The poison is a rule of combat.
struct va104 final : SpecificCard {
    void Init() override { Attachment("Sorcerous Poison", {.cost = 2, .rarity = Common, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override {
        return Where(MyItems(),
                     [](Card item) { return item->IsWeapon() && !item->HasAttached(104, CardSet::Vessarite); });
    }
    float AI_ActionScore() override { return CanCast() ? 120 : -200; }
};
