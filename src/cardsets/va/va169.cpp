/*
 * Pays shadow energy to take a random card out of the enemy graveyard and make it the current
 * side's own.
 */
#include "cardmodel/SpecificCard.h"

// 2VA: Put a random card from your opponent's graveyard into your hand.
struct va169 final : SpecificCard {
    void Init() override {
        Armor("Gravedigger's Cloak",
              {.cost = 4, .defense = 1, .durability = 3, .rarity = Rare, .use = Hunter | Rogue, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override {
        return !GameModel::EnemyGraveyard().IsEmpty() && !GameModel::IsHandFull(GameModel::CurSide());
    }
    void OnUseAbility() override {
        const CardList& graves = GameModel::EnemyGraveyard();
        // Needs at least one card to pick from, which CanUseAbility checks.
        Card found = graves[GameModel::RandomRange(0, graves.Count())];
        GameModel::RemoveGraveyard(found, true);
        // The side is switched before AddHand, so the card is already the current side's when it
        // arrives.
        found->OwnerSide = GameModel::CurSide();
        GameModel::AddHand(found);
        UpdateHand(false);
    }
    // Scored as armor to play while in hand, and a flat 50 otherwise.
    float AI_ActionScore() override { return GameModel::HandContains(parent) ? AI_ActionScoreHeroItem() : 50; }
};
