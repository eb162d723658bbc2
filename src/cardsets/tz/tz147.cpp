/*
 * Raises the health of Aldmor allies through a query hook and recycles one from the graveyard into
 * the deck. The bonus isn't stored on the allies, so it ends once PassivesOn() or the type test
 * fails.
 */
#include "cardmodel/SpecificCard.h"

// Your Aldmor allies have +1 health. 0VA: Shuffle an Aldmor ally from your graveyard into your deck.
struct tz147 final : SpecificCard {
    void Init() override {
        Artifact("Rejuvenation Pod",
                 {.cost = 4, .rarity = Common, .use = Neutral, .abilityCost = 0, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(), [](Card card) { return card->IsAlly() && card->IsA(Aldmor); });
    }
    void OnUseAbility() override {
        CloseGraveyard();
        Card ally = FirstTarget();
        GameModel::RemoveGraveyard(ally, true);
        GameModel::AddDeck(ally);
        GameModel::ShuffleDeck(ally->OwnerSide);
    }
    int GetHealthValueChange(Card card) override { return IsMyAlly(card) && card->IsA(Aldmor) && PassivesOn() ? 1 : 0; }
    // Reuses the health hook as its condition, so the text shows on just those cards that get the
    // bonus.
    std::string GetPopupContentForCard(Card check) override {
        return GetHealthValueChange(check) ? Popup("+1 health.") : "";
    }
};
