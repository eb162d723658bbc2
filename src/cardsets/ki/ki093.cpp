#include "cardmodel/SpecificCard.h"

// Once during each of your turns, when Arcane damage is dealt, Devout Stalwart gains +1 attack and +1 health.
struct ki093 final : SpecificCard {
    bool hasTriggeredThisTurn = false;

    void Init() override {
        Ally("Devout Stalwart", {.cost = 1, .attack = 1, .health = 3, .sub = Templar, .rarity = Common, .use = Priest});
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        const bool isMarvel = di.DamageType == Arcane && di.Damage > 0 && IsMyTurn() && !hasTriggeredThisTurn;
        const bool isDying = parent->CurHealth == 0 || (card == parent && di.Damage >= card->CurHealth);
        if (!isMarvel || isDying || !PassivesOn()) return;
        hasTriggeredThisTurn = true;
        Gain(parent, 1, 1);
    }
    void OnTurnStart() override { hasTriggeredThisTurn = false; }
};
