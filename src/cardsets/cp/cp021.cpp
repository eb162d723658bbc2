/*
 * Marks a victim before the fatal damage lands and claims it once it reaches the graveyard.
 */
#include "cardmodel/SpecificCard.h"

// Allies that Eastroad Bandit kills become your resources.
struct cp021 final : SpecificCard {
    CardList robbed;

    void Init() override {
        Ally("Eastroad Bandit", {.cost = 3, .attack = 2, .health = 4, .sub = Outlaw, .rarity = Common, .use = Neutral});
    }
    void OnTurnStart() override { robbed.Clear(); }
    // Marks don't outlast the turn, so a victim that survived after all isn't claimed when it dies
    // later.
    void OnTurnEnd() override { robbed.Clear(); }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (IsFatal(di, parent, damagedCard) && PassivesOn()) robbed.Add(damagedCard);
    }
    void OnEnterGraveyard(Card card) override {
        if (!robbed.Contains(card)) return;
        robbed.Remove(card);
        TakeAsResource(card);
    }
};
