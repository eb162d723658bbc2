#include "cardmodel/SpecificCard.h"

// Knight of the Golden Dawn has +1 attack for each card attached to it. When it is healed, heal your hero for as much.
struct om070 final : SpecificCard {
    void Init() override {
        Ally("Knight of the Golden Dawn", {.cost = 5, .attack = 4, .health = 6, .rarity = Uncommon, .use = Priest});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? parent->AttachedCardsCount() : 0;
    }
    void OnHealed(Card card, Card, int amount) override {
        if (card == parent && PassivesOn()) Heal(MyHero(), amount);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
