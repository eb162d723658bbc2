/*
 * Cripples its host through a large attack penalty that applies only while it is attached.
 */
#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. Its attack is 0.
struct va067 final : SpecificCard {
    void Init() override { Attachment("Crippling Blow", {.cost = 2, .rarity = Common, .use = Warrior, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override {
        // -999 is meant to outweigh any bonus the host has. A host that is immune to enemy
        // attachments keeps its attack even with this card on it.
        return IsMyHost(card) && !GameModel::CheckImmuneToEnemyAttachments(card) ? -999 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("Maximum attack of 0.") : "";
    }
    Card AI_PickBestTarget() override {
        return Best(GetTargets(), [](Card ally) -> int { return ally->Attack; });
    }
    float AI_ActionScore() override {
        Card ally = AI_PickBestTarget();
        return ally && ally->Attack >= 3 ? 100 : 0;
    }
};
