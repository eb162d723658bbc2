#include "cardmodel/SpecificCard.h"

// Human allies gain +2 attack. Shadow allies lose 2 health.
struct ki136 final : SpecificCard {
    void Init() override { Ability("Anthem of the Dawn", {.cost = 3, .rarity = Common, .use = Human}); }
    bool CanCast() override { return true; }
    void OnCast() override {
        for (Card ally : AllAllies()) {
            if (ally->UsableBy == Human) ally->GainBaseAttack(2);
            if (ally->UsableBy == Shadow) ally->GainHealth(-2);
        }
        SpecificCard::OnCast();
    }
};
