#include "cardmodel/TakeOver.h"

// Attach to an enemy ally until the end of this turn. You control it.
struct kn108 final : TakeOver {
    void Init() override { Attachment("Coercion", {.cost = 5, .rarity = Uncommon, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies_ForAttachment(),
                     [this](Card ally) { return ally->CanCastOnSpecifiedSide(MySide()); });
    }
    void OnTurnEnd() override { Destroy(parent); }
};
