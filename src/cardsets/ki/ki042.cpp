#include "cardmodel/SpecificCard.h"

// When Kyberian Seductress is killed by the enemy hero, disable that hero for a turn. When she is destroyed otherwise,
// disable a random enemy ally for a turn.
struct ki042 final : SpecificCard {
    Card killer;

    void Init() override {
        Ally("Kyberian Seductress",
             {.cost = 2, .attack = 2, .health = 3, .sub = Kyberian, .rarity = Common, .use = Shadow});
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (card == parent && di.Damage >= card->CurHealth && di.Source && PassivesOn()) killer = di.Source;
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !PassivesOn()) return;
        if (killer && killer->IsHero() && killer->OwnerSide != beforeDestroyedOwnerSide) return killer->Disable(1);
        CardList allies = Where(GameModel::Allies(OppositeOf(beforeDestroyedOwnerSide)),
                                [](Card ally) { return !ally->IsDisabled(); });
        if (!allies.IsEmpty()) allies[GameModel::RandomRange(0, allies.Count())]->Disable(1);
    }
};
