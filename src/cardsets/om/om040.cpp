#include "cardmodel/SpecificCard.h"

// Stalwart Battleguard has +2 attack and +2 health while it stands next to your hero.
struct om040 final : SpecificCard {
    void Init() override {
        Ally("Stalwart Battleguard", {.cost = 4, .attack = 3, .health = 5, .rarity = Uncommon, .use = Warrior});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && card == MyAllies().FirstOrNone() && PassivesOn() ? 2 : 0;
    }
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    std::string GetPopupContentForCard(Card check) override { return AttackAndHealthPopup(check); }
};
