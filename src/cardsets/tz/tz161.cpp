/*
 * Seeks a location, then sends the active one back to its original owner's deck. Everything after
 * the seek waits until SeekInTwoParts returns true.
 */
#include "cardmodel/SeekCards.h"

// 1VA: Seek a location. Shuffle the active location into its owner's deck. Distortion Harness loses 1 durability.
struct tz161 final : SeekAbility {
    void Init() override {
        Armor("Distortion Harness", {.cost = 3,
                                     .defense = 1,
                                     .durability = 4,
                                     .rarity = Uncommon,
                                     .use = Neutral,
                                     .keywords = Seek,
                                     .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    bool IsSought(Card card) const override { return card->IsLocation(); }
    void OnUseAbility() override {
        if (!SeekInTwoParts()) return;
        if (Card location = GameModel::GetActiveLocation()) {
            // Kept because OwnerSide is overwritten below, while ResetCard is given the side the
            // location was on before. RemoveLocation runs while the card still has that side.
            const OwnerSideEnum side = location->OwnerSide;
            GameModel::RemoveLocation(location);
            location->OwnerSide = location->OriginalOwner;
            GameModel::AddDeck(location);
            location->ResetCard(true, side);
            GameModel::ShuffleDeck(location->OwnerSide);
        }
        // Outside the location branch, so the durability is paid even when no location is active.
        LoseDurability();
    }
};
