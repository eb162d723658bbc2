#include "cardmodel/SpecificCard.h"

// Attach to your hero or a friendly ally. Prevent the next damage to it, then destroy Holy Shield.
struct va097 final : SpecificCard {
    void Init() override { Attachment("Holy Shield", {.cost = 2, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllFriendly_ForAttachment(); }
    void OnCast() override {
        AttachTo(FirstTarget());
        DoNewEffect(HolyShield, FirstTarget());
    }
    int GetDealtDamageReduction(int damage, bool) override {
        Destroy(parent);
        return damage + 99;
    }
};
