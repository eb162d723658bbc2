/*
 * Ties theft to attack: cards controlled but not owned raise this ally's attack, and that attack
 * caps the cost of the items its ability may take.
 */
#include "cardmodel/SpecificCard.h"

// Has +1 attack for each card you control but don't own. 3: Put an enemy item that costs no more than his attack into
// your hand.
struct tz100 final : SpecificCard {
    void Init() override {
        Ally("Jace Mortlock", {.cost = 6,
                               .attack = 3,
                               .health = 7,
                               .sub = Outlaw,
                               .rarity = Rare,
                               .use = Rogue,
                               .abilityCost = 3,
                               .abilityTargets = 1,
                               .unique = true});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? CardsYouControlButDoNotOwn() : 0;
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_AllEnemyItemsOnly(), [this](Card item) { return item->CastCost <= parent->Attack; });
    }
    void OnUseAbility() override {
        Card item = FirstTarget();
        // Repeats the cost limit of GetAbilityTargets, so a drop in attack after targeting counts:
        // at attack 3, an item costing 4 stays in play. Every refusal comes before the first
        // change, so none leaves the item half moved.
        if (GameModel::CheckHasSteadfast(item) || GameModel::IsHandFull(MySide()) || item->CastCost > parent->Attack)
            return;
        GameModel::RemoveItem(item);
        item->OwnerSide = MySide();
        GameModel::AddHand(item);
        item->ResetCard(true, TheirSide());
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
