#include "cardmodel/SpecificCard.h"

// When Twilight Orphic enters play, your other Twilight Tribe allies gain 1 health. When it is destroyed, enemy allies
// lose 1 health.
struct tz009 final : SpecificCard {
    void Init() override {
        Ally("Twilight Orphic",
             {.cost = 3, .attack = 3, .health = 3, .sub = TwilightTribe, .rarity = Uncommon, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        for (Card ally : MyAllies(TwilightTribe))
            if (ally != parent) ally->GainHealth(1);
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card != parent || !PassivesOn()) return;
        for (Card ally : CardList(GameModel::Allies(OppositeOf(beforeDestroyedOwnerSide))))
            ally->GainHealth(-1, parent);
    }
};
