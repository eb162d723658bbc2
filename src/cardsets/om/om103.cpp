#include "cardmodel/SpecificCard.h"

// Attach to an enemy. It can't use stealth or protector.
struct om103 final : SpecificCard {
    void Init() override { Attachment("Nowhere To hide", {.cost = 3, .rarity = Common, .use = Human, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllEnemies_ForAttachment(); }
    bool CheckCanUseStealth(Card check) override { return !Afflicts(check); }
    bool CheckCanUseProtector(Card check) override { return !Afflicts(check); }
};
