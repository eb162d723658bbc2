#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. It is disabled.
//
// That it disables its host is a rule of all cards.
struct va111 final : SpecificCard {
    void Init() override { Attachment("Captured Prey", {.cost = 3, .rarity = Common, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    void OnTurnStart() override {
        Card host = parent->AttachedTo;
        if (!GameModel::CheckImmuneToEnemyAttachments(host) && host->CanBeIncapacitated()) host->WasDisabled = true;
    }
    Card AI_PickBestTarget() override { return BestTargetToDisable(GetTargets()); }
};
