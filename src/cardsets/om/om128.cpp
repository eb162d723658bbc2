#include "cardmodel/SpecificCard.h"

// Duration 3. You see the top card of your opponent's deck. 2VA: Discard the top card of your opponent's deck.
struct om128 final : SpecificCard {
    int turnCountdown = 3;

    void Init() override {
        Support("Dark Revelations", {.cost = 1, .rarity = Common, .use = Neutral, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    void OnTurnStart() override {
        if (--turnCountdown == 0) Destroy(parent);
    }
    int GetDuration() override { return turnCountdown; }
    bool CanViewEnemyTopCard() override { return true; }
    bool CanUseAbility() override { return !GameModel::Deck(TheirSide()).IsEmpty(); }
    void OnUseAbility() override { DiscardTopCard(TheirSide()); }
};
