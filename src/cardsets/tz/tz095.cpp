#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. At the start of its controller's turn, it deals 2 damage to the allies next to it and
// poisons them.
struct tz095 final : SpecificCard {
    void Init() override { Attachment("Turncoat", {.cost = 4, .rarity = Common, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    void OnTurnStart() override {
        Card host = parent->AttachedTo;
        for (Card ally : Where(GameModel::Allies(), [host](Card ally) { return host->Script().IsAdjacentTo(ally); })) {
            if (GameModel::CheckImmuneToEnemyAttachments(ally)) continue;
            BlockInput(1);
            ally->Damage(2, host);
            ally->Poison(host);
        }
    }
};
