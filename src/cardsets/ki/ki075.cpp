/*
 * Picks its two targets in order, the hand card first and the enemy ally second, with GetTargets
 * switching lists once the first is chosen.
 */
#include "cardmodel/SpecificCard.h"

// Exile another card from your hand. Deal 4 damage to an enemy ally.
struct ki075 final : SpecificCard {
    void Init() override { Ability("Sandblast", {.cost = 0, .rarity = Common, .use = Mage, .targets = 2}); }
    CardList GetTargets() override {
        if (!targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GameModel::Hand(), [this](Card card) { return card != parent; });
    }
    // Before any choice GetTargets yields the hand cards, so this demands both another card in
    // hand and an enemy ally.
    bool CanCast() override { return !GetTargets().IsEmpty() && !GetTargets_EnemyAllies().IsEmpty(); }
    void OnCast() override {
        MoveToCastPosition();
        if (Card grain = FirstTarget()) {
            GameModel::RemoveHand(grain);
            GameModel::Exile(grain, true, false);
        }
        if (targets.Count() > 1) {
            DoNewEffect(bloodImpact, targets[1]);
            SpellDamage(targets[1], 4);
        }
        MoveCastCardToGraveyard();
    }
};
