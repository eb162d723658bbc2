#include "cardmodel/SeekCards.h"
#include "cardmodel/ThisTurn.h"

// The first artifact that costs 4 or more that you play each turn costs 2 less. 2VA: Seek an artifact that costs 4 or
// more.
struct tz040 final : SeekAbility {
    ThisTurn<bool> reducedAlready;

    void Init() override {
        Ally("Aldmor Artisan", {.cost = 3,
                                .attack = 2,
                                .health = 5,
                                .sub = Aldmor,
                                .rarity = Uncommon,
                                .use = Neutral,
                                .keywords = Seek,
                                .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    bool IsSought(Card card) const override { return card->IsItem() && card->IsArtifact() && card->CastCost >= 4; }
    int GetSummoningCostIncrease(Card card) override {
        return !reducedAlready && IsMine(card) && IsSought(card) && PassivesOn() ? -2 : 0;
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (!isAbility && IsMine(card) && IsSought(card)) reducedAlready = true;
    }
};
