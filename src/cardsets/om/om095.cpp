/*
 * An ally that reuses attachments from its controller's graveyard, one at a time, by attaching
 * them to itself.
 */
#include "cardmodel/SpecificCard.h"

// 0: Attach an attachment from your graveyard to Xar Modulator. Use only while no card is attached to it.
struct om095 final : SpecificCard {
    void Init() override {
        Ally("Xar Modulator", {.cost = 4,
                               .attack = 2,
                               .health = 6,
                               .rarity = Uncommon,
                               .use = Elemental,
                               .attackType = Claw,
                               .abilityCost = 0,
                               .abilityTargets = 1});
    }
    // Any attached card blocks the ability, including one that was cast on it normally.
    bool CanUseAbility() override { return !parent->HasAttachments() && !GetAbilityTargets().IsEmpty(); }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(), [this](Card card) {
            // The attachment's own GetTargets must list this ally, so one that can't go on it is
            // never offered.
            return card->IsAttachment() && card->GetTargets().Contains(parent) && card->CanCast();
        });
    }
    void OnUseAbility() override {
        Card attachment = FirstTarget();
        CloseGraveyard();
        // Taken out of the graveyard before attaching, so the card is never in both places.
        GameModel::RemoveGraveyard(attachment, true);
        parent->AttachCard(attachment, true);
        GameModel::RefreshStatus();
        BlockInput(0.5f);
    }
};
