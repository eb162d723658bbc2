#include "cardmodel/SpecificCard.h"

// Destroy a friendly ally. Draw a card for each point of its cost, up to 3.
struct va150 final : SpecificCard {
    void Init() override { Ability("Sacrificial Lamb", {.cost = 2, .rarity = Rare, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies(); }
    void OnCast() override {
        const int cost = FirstTarget()->CastCost;
        SpellDamage(FirstTarget(), 99);
        BlockInput(1);
        Draw(std::min(cost, 3));
        MoveCastCardToGraveyard();
    }
};
