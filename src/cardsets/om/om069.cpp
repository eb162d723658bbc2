#include "cardmodel/SpecificCard.h"

// Elizabeth Winterborn has +2 attack while she is damaged. At the end of your turn, if she isn't damaged, draw a card.
struct om069 final : SpecificCard {
    void Init() override {
        Ally("Elizabeth Winterborn",
             {.cost = 4, .attack = 1, .health = 5, .rarity = Rare, .use = Priest, .unique = true});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && parent->IsDamaged() && PassivesOn() ? 2 : 0;
    }
    void OnTurnEnd() override {
        if (!parent->IsDamaged() && PassivesOn()) Draw();
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
