/*
 * Grants both bonuses by answering queries. Attack and health use the same two conditions, so the
 * popup can test the attack answer alone; keep them in step.
 */
#include "cardmodel/SpecificCard.h"

// Friendly allies have +2 attack and +1 health.
struct va165 final : SpecificCard {
    void Init() override {
        Armor("The King's Pride", {.cost = 7, .defense = 2, .durability = 5, .rarity = Epic, .use = Warrior | Priest});
    }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) && PassivesOn() ? 2 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyAlly(card) && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("King's Pride", "+2 attack and +1 health.") : "";
    }
};
