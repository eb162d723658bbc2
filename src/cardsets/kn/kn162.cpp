#include "cardmodel/SpecificCard.h"

// Friendly allies deal 1 more damage when they fight an ally that costs 3 or less. Platinum Chainmail doesn't lose
// durability when your hero fights one.
struct kn162 final : SpecificCard {
    void Init() override {
        Armor("Platinum Chainmail", {.cost = 2, .defense = 1, .durability = 2, .rarity = Common, .use = Neutral});
    }
    int GetAttackDamageIncrease(Card check, int) override { return Outranks(check, GameModel::Data().Target); }
    int GetDefendDamageIncrease(Card check, int) override { return Outranks(check, GameModel::Data().Attacker); }
    int GetExtraDurabilityLoss(Card card) override {
        const GameData& data = GameModel::Data();
        return card == parent && IsCheap(FoeOf(MyHero(), data.Attacker, data.Target)) && PassivesOn() ? -99 : 0;
    }

private:
    static bool IsCheap(Card foe) { return foe && foe->IsAlly() && foe->CastCost <= 3; }
    int Outranks(Card striker, Card victim) const {
        return IsMyAlly(striker) && IsCheap(victim) && PassivesOn() ? 1 : 0;
    }
};
