#include "cardmodel/SpecificCard.h"

// When Avatar of Twilight is summoned, put the 2 topmost Twilight Tribe allies of your graveyard that cost 5 or less
// into play with 1 attack and 1 health.
struct tz010 final : SpecificCard {
    void Init() override {
        Ally("Avatar of Twilight",
             {.cost = 6, .attack = 5, .health = 5, .sub = TwilightTribe, .rarity = Epic, .use = Human, .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        const CardList dead = Where(GameModel::Graveyard(), [](Card ally) {
            return ally->IsAlly() && ally->IsA(TwilightTribe) && ally->CastCost <= 5;
        });
        // One that can't be played counts too, but the search always goes on to the next that can.
        int tried = 0;
        for (int i = dead.Count() - 1; i >= 0; --i) {
            ++tried;
            if (!dead[i]->CanCast()) continue;
            GameModel::RemoveGraveyard(dead[i], true);
            EnterAsSpark(dead[i]);
            if (tried >= 2) return;
        }
    }
};
