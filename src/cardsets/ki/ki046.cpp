#include "cardmodel/SpecificCard.h"

// When Kyberian Necromancer enters play, the last two allies in your graveyard return to play as 1/1 Kyberians without
// abilities.
struct ki046 final : SpecificCard {
    void Init() override {
        Ally("Kyberian Necromancer",
             {.cost = 4, .attack = 3, .health = 5, .sub = Kyberian, .rarity = Uncommon, .use = Shadow});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        CardList dead = Where(GameModel::Graveyard(), [](Card card) { return card->IsAlly(); });
        int returned = 0;
        for (int i = dead.Count() - 1; i >= 0 && returned < 2; --i) {
            if (!dead[i]->CanCast()) continue;
            GameModel::RemoveGraveyard(dead[i], true);
            EnterAsPlainAlly(dead[i], {.sub = Kyberian, .attack = 1, .health = 1},
                             "Returned to play as a Kyberian ally with sword attack and no abilities.");
            ++returned;
        }
    }
};
