#include "cardmodel/SpecificCard.h"

// Steadfast. Thu'full the Bone Titan costs 1 less for each Undead ally in your graveyard. When it is summoned, put the
// topmost Undead ally that costs 3 or less from your graveyard into play.
struct cp057 final : SpecificCard {
    void Init() override {
        Ally("Thu'full the Bone Titan", {.cost = 7,
                                         .attack = 4,
                                         .health = 5,
                                         .sub = Undead,
                                         .rarity = Legendary,
                                         .use = Shadow,
                                         .attackType = Fire,
                                         .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    int GetSummoningCostIncrease(Card card) override {
        return card == parent ? -Where(GameModel::Graveyard(), IsUndeadAlly).Count() : 0;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        const CardList bones = Where(GameModel::Graveyard(), [](Card dead) {
            return IsUndeadAlly(dead) && dead->CastCost <= 3 && dead->CanCast();
        });
        if (!bones.IsEmpty()) ReturnToPlay(bones.Last());
    }

private:
    static bool IsUndeadAlly(Card card) { return card->IsAlly() && card->IsA(Undead); }
};
