#include "cardmodel/SpecificCard.h"

// Dakrath can't be frozen, disabled or incapacitated. When he is dealt damage while your deck has cards, the damage is
// reduced by 2 and you discard the top card of your deck.
struct kn060 final : SpecificCard {
    bool discardsAfterDamage = false;

    void Init() override {
        Ally("Dakrath",
             {.cost = 7, .attack = 5, .health = 5, .sub = Undead, .rarity = Epic, .use = Shadow, .unique = true});
    }
    bool CanBeIncapacitated() override { return !PassivesOn(); }
    bool CanBeFrozen() override { return !PassivesOn(); }
    bool CanBeDisabled() override { return !PassivesOn(); }
    int GetDealtDamageReduction(int damage, bool) override {
        if (damage <= 0 || GameModel::Deck(MySide()).IsEmpty() || !PassivesOn()) return 0;
        if (damage <= 2)
            DiscardTopCard(MySide());
        else
            discardsAfterDamage = true;
        return 2;
    }
    void OnAfterDamage(Card damagedCard, DamageInfo&) override {
        if (damagedCard == parent && std::exchange(discardsAfterDamage, false) && !GameModel::Deck(MySide()).IsEmpty())
            DiscardTopCard(MySide());
    }
};
