#include "cardmodel/SpecificCard.h"

// When another friendly Twilight Tribe ally survives damage, up to 3 of that damage is dealt to Artista, Twilight
// Guardian instead.
struct ki010 final : SpecificCard {
    Card helped;  // just now; what its healing brings upon it is its own

    void Init() override {
        Ally("Artista, Twilight Guardian", {.cost = 4,
                                            .attack = 2,
                                            .health = 6,
                                            .sub = TwilightTribe,
                                            .rarity = Common,
                                            .use = Human,
                                            .unique = true});
    }
    void OnAfterDamage(Card card, DamageInfo& di) override {
        const bool isWounded = di.Damage > 0 && card->CurHealth > 0 && card != parent && card != helped;
        if (!isWounded || !IsMine(card) || !card->IsA(TwilightTribe) || !PassivesOn()) return;
        const int shared = std::min(di.Damage, 3);
        helped = card;
        DealDamage(parent, shared);
        Heal(card, shared);
        helped = Card();
    }
};
