/*
 * The second attack is granted by answering a query, so it lasts just as long as this ally's
 * passives are on.
 */
#include "cardmodel/SpecificCard.h"

// Your hero may attack twice each turn.
struct kn089 final : SpecificCard {
    void Init() override {
        Ally("Snowland Spotter", {.cost = 4, .attack = 1, .health = 6, .rarity = Uncommon, .use = Hunter});
    }
    bool AllowHeroToAttackTwice() override { return PassivesOn(); }
    std::string GetPopupContentForCard(Card check) override {
        return check == MyHero() ? Popup("May attack 2 times each turn.") : "";
    }
};
