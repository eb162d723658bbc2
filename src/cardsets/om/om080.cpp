/*
 * An ally whose ability moves an enemy artifact to the user's side and then sends the ally itself
 * back into a deck.
 */
#include "cardmodel/SpecificCard.h"

// Stealth. 3: Gain control of an enemy artifact that you have no copy of in play. Shuffle Agent Rex into its owner's
// deck.
struct om080 final : SpecificCard {
    void Init() override {
        Ally("Agent Rex", {.cost = 2,
                           .attack = 1,
                           .health = 3,
                           .sub = Outlaw,
                           .rarity = Uncommon,
                           .use = Rogue,
                           .keywords = Stealth,
                           .abilityCost = 3,
                           .abilityTargets = 1,
                           .unique = true});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::EnemyItems(), [](Card item) {
            // One item of yours that is the same card rules out every enemy copy of it.
            return item->IsArtifact() && !Any(GameModel::Items(), [item](Card mine) { return mine->IsSameCard(item); });
        });
    }
    void OnUseAbility() override {
        Card artifact = FirstTarget();
        // The artifact leaves the enemy row before OwnerSide changes and joins the new row after,
        // so its side and its row agree once it lands.
        GameModel::RemoveItem(artifact);
        artifact->Script().OnBeforeReset();
        artifact->OwnerSide = MySide();
        GameModel::AddItem(artifact);
        UpdateHand(true);
        GameModel::RefreshStatus();
        ShuffleAllyIntoItsOwnersDeck(parent);
    }
};
