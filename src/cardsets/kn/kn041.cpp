#include "cardmodel/SpecificCard.h"

// During your turn, you see your opponent's hand.
struct kn041 final : SpecificCard {
    void Init() override {
        Ally("Vorrak Scout", {.cost = 3,
                              .attack = 3,
                              .health = 4,
                              .sub = CardSubTypeEnum::Vorrak,
                              .rarity = Uncommon,
                              .use = Shadow,
                              .attackType = Claw});
    }
    bool CanViewEnemyHand(OwnerSideEnum checkSide) override {
        return checkSide == MySide() && IsMyTurn() && PassivesOn();
    }
};
