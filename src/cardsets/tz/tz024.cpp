#include "cardmodel/SpecificCard.h"

// When Forgotten Horror enters play on your turn, your allies that aren't Undead are frozen for 1 turn. Deal 4 Ice
// damage to the enemy ally with the highest attack. It is frozen for 1 turn.
struct tz024 final : SpecificCard {
    void Init() override {
        Ally("Forgotten Horror",
             {.cost = 6, .attack = 5, .health = 4, .sub = Undead, .rarity = Epic, .use = Shadow, .attackType = Ice});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !IsMyTurn() || !PassivesOn()) return;
        for (Card ally : CardList(MyAllies()))
            if (!ally->IsA(Undead)) ally->Freeze(1);
        for (Card enemy : TheirAllies()) enemy->UpdateAttack();  // some grow with each frozen ally
        if (Card strongest = Best(TheirAllies(), [](Card ally) { return int(ally->Attack); })) {
            DealDamage(strongest, 4, Ice);
            strongest->Freeze(1);
        }
    }
};
