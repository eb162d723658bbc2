/*
 * Gives cheap allies health while this card is an item and attack once it is not. No state is kept
 * for the switch: both hooks read the parent's current type, so a card gets at most one of the two
 * bonuses at a time.
 */
#include "cardmodel/SpecificCard.h"

// Your allies that cost 4 or less have +1 health. 1VA: Augmenting Golem awakens. Then they have +1 attack instead.
struct tz152 final : SpecificCard {
    void Init() override {
        Artifact("Augmenting Golem", {.cost = 3, .rarity = Common, .use = Neutral, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Awakens;
    }
    bool CanUseAbility() override { return parent->IsItem(); }
    void OnUseAbility() override { GameModel::Awaken(parent); }
    int GetHealthValueChange(Card card) override { return parent->IsItem() && IsAugmented(card) ? 1 : 0; }
    int GetAttackValueChange(Card card) override { return !parent->IsItem() && IsAugmented(card) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return GetHealthValueChange(check) ? Popup("+1 health.") : AttackPopup(check);
    }

private:
    // Shared by both hooks, so they cover the same allies: a cost of 4 qualifies, 5 does not.
    bool IsAugmented(Card card) const { return IsMyAlly(card) && card->CastCost < 5 && PassivesOn(); }
};
