#include "cardmodel/SpecificCard.h"

// Shadow allies gain +2 attack. Human allies lose 2 health.
struct ki147 final : SpecificCard {
    void Init() override { Ability("Song of the Shadow", {.cost = 4, .rarity = Common, .use = Shadow}); }
    bool CanCast() override { return true; }
    void OnCast() override {
        for (Card ally : AllAllies()) {
            if (ally->UsableBy == Shadow) ally->GainBaseAttack(2);
            if (ally->UsableBy == Human) ally->GainHealth(-2);
        }
        SpecificCard::OnCast();
    }
};
