/*
 * Delaval's ability takes its target from the hand and checks it again on use, before the card
 * becomes a resource and a draw follows.
 */
#include "cardmodel/SpecificCard.h"

// Shroud. 1VA: Put a card from your hand among your resources. Draw a card.
struct cp035 final : SpecificCard {
    void Init() override {
        Ally("Delaval, Crossroads Baron", {.cost = 4,
                                           .attack = 2,
                                           .health = 6,
                                           .sub = Outlaw,
                                           .rarity = Uncommon,
                                           .use = Shadow,
                                           .keywords = Shroud,
                                           .abilityCost = 1,
                                           .abilityTargets = 1,
                                           .unique = true});
        // Makes the ability cost of 1 above count as shadow energy instead of resources.
        parent->UsesShadowEnergy = true;
    }
    // No filter by type or cost, so any card in hand qualifies.
    CardList GetAbilityTargets() override { return GameModel::Hand(); }
    void OnUseAbility() override {
        // Returning here skips the draw too.
        if (!GameModel::HandContains(FirstTarget())) return;  // discarded since it was chosen
        GameModel::AddResource(FirstTarget());
        Draw();
    }
};
