#include "cardmodel/SpecificCard.h"

// Griffoncrest Dagger has +1 attack while you have 3 or fewer cards in your hand.
struct kn184 final : SpecificCard {
    void Init() override {
        Weapon("Griffoncrest Dagger", {.cost = 3, .attack = 1, .durability = 3, .rarity = Common, .use = Neutral});
    }
    void OnHandChanged(OwnerSideEnum side) override {
        if (side == MySide()) parent->UpdateAttack();
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && GameModel::Hand(MySide()).Count() < 4 && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
