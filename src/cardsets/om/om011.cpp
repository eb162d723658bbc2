#include "cardmodel/SpecificCard.h"

// Champion of Irum has +1 attack and +1 health for each enemy ally that costs 3 or more, up to +2.
struct om011 final : SpecificCard {
    void Init() override {
        Ally("Champion of Irum", {.cost = 2, .attack = 1, .health = 3, .rarity = Rare, .use = Human});
    }
    int GetAttackValueChange(Card card) override {
        if (card != parent || !PassivesOn()) return 0;
        auto isWorthy = [](Card enemy) { return enemy->CastCost > 2; };
        return std::min(2, Where(TheirAllies(), isWorthy).Count());
    }
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    std::string GetPopupContentForCard(Card check) override { return AttackAndHealthPopup(check); }
};
