#include "cardsets/ki/Families.h"

// Your opponent's abilities that cost 5 or more don't damage Daeleth, Sandwing Broodmother. When you skip your
// sacrifice, the last ally in your graveyard returns to play as a 3/3 Dragon without abilities.
struct ki038 final : SpellProof {
    bool hasTriggeredThisTurn = false;

    void Init() override {
        Ally("Daeleth, Sandwing Broodmother", {.cost = 6,
                                               .attack = 6,
                                               .health = 6,
                                               .sub = Dragon,
                                               .rarity = Epic,
                                               .use = Shadow,
                                               .attackType = Claw,
                                               .unique = true});
    }
    void OnTurnStart() override {
        SpellProof::OnTurnStart();
        hasTriggeredThisTurn = false;
    }
    void OnSkippedSacrifice() override {
        if (hasTriggeredThisTurn || !IsMyTurn() || !PassivesOn()) return;
        CardList dead = Where(GameModel::Graveyard(), [](Card card) { return card->IsAlly(); });
        if (dead.IsEmpty() || !dead.Last()->CanCast()) return;
        hasTriggeredThisTurn = true;
        GameModel::RemoveGraveyard(dead.Last(), true);
        EnterAsPlainAlly(dead.Last(), {.sub = Dragon, .attackType = Claw, .attack = 3, .health = 3},
                         "Returned to play as a Dragon ally with claw attack and no abilities.");
    }
};
