#include "cardmodel/SpecificCard.h"

// Steadfast. Has +2 attack while no items are in play. 2: Return an item to its owner's hand.
struct tz013 final : SpecificCard {
    void Init() override {
        Ally("Ascetic of the Vale", {.cost = 5,
                                     .attack = 2,
                                     .health = 7,
                                     .rarity = Uncommon,
                                     .use = Human,
                                     .abilityCost = 2,
                                     .abilityTargets = 1});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && PassivesOn(); }
    int GetAttackValueChange(Card card) override {
        auto isItem = [](Card item) { return item->IsItem(); };
        return card == parent && !Any(MyItems(), isItem) && !Any(TheirItems(), isItem) && PassivesOn() ? 2 : 0;
    }
    CardList GetAbilityTargets() override { return GetTargets_AllItems_ForReturnToHand(); }
    bool AI_ShouldUseAbility() override { return !GameModel::EnemyItems().IsEmpty(); }
    void OnUseAbility() override {
        Card item = FirstTarget();
        if (GameModel::CheckHasSteadfast(item)) return;
        const OwnerSideEnum side = item->OwnerSide;
        GameModel::RemoveItem(item);
        item->OwnerSide = item->OriginalOwner;
        GameModel::AddHand(item);
        item->ResetCard(true, side);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
