#include "cardmodel/SpecificCard.h"

// Steadfast. Costs 1 less for each location in play. When a card is exiled, deal 1 damage to the enemy hero. 0VA:
// Exile the active location.
struct tz035 final : SpecificCard {
    void Init() override {
        Ally("Void Wretch", {.cost = 7,
                             .attack = 4,
                             .health = 8,
                             .sub = Homunculus,
                             .rarity = Epic,
                             .use = Neutral,
                             .attackType = Claw,
                             .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && PassivesOn(); }
    void OnCardExiled(Card) override {
        BlockInput(1);
        DealDamage(TheirHero(), 1);
    }
    int GetSummoningCostIncrease(Card card) override { return card == parent ? -GameModel::Locations().Count() : 0; }
    bool CanUseAbility() override { return static_cast<bool>(GameModel::GetActiveLocation()); }
    void OnUseAbility() override { GameModel::Exile(GameModel::GetActiveLocation(), true, false); }
};
