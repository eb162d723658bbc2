/*
 * Lets the owner pay shadow energy to draw a card, unless the hand is full.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: Draw a card.
struct va193 final : SpecificCard {
    void Init() override {
        Weapon("Wizent's Staff",
               {.cost = 4, .attack = 1, .durability = 4, .rarity = Rare, .use = Priest, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override { return !GameModel::IsHandFull(GameModel::CurSide()); }
    void OnUseAbility() override { Draw(); }
    float AI_ActionScore() override {
        if (!GameModel::Items().Contains(parent)) return AI_ActionScoreHeroItem();
        // With 6 cards in hand or 10 in the deck the score is -100; 5 and 11 give 100.
        return GameModel::Hand().Count() > 5 || GameModel::Deck().Count() <= 10 ? -100 : 100;
    }
};
