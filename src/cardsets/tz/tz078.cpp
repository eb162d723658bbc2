#include "cardmodel/SpecificCard.h"

// Duration 1. Hunter allies cost 1 less. 0: Discard a trap. Shuffle the first Hunter ally of your graveyard into your
// deck. Draw 2 cards.
struct tz078 final : SpecificCard {
    void Init() override {
        Support("Double Back", {.cost = 1, .rarity = Uncommon, .use = Hunter, .abilityCost = 0, .abilityTargets = 1});
    }
    int GetDuration() override { return 1; }
    void OnTurnStart() override { Destroy(parent); }
    int GetSummoningCostIncrease(Card card) override { return card->IsAlly() && Has(card->UsableBy, Hunter) ? -1 : 0; }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsA(CardSubTypeEnum::Trap); });
    }
    void OnUseAbility() override {
        Discard(FirstTarget());
        const CardList fallen =
            Where(GameModel::Graveyard(MySide()), [](Card card) { return card->IsAlly() && card->UsableBy == Hunter; });
        if (!fallen.IsEmpty()) {
            GameModel::RemoveGraveyard(fallen[0], true);
            GameModel::AddDeck(fallen[0]);
            ShuffleOurDeck();
        }
        Draw(2);
    }
};
