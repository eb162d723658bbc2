#include "cardmodel/SpecificCard.h"

// Prowling Enigma has haste if your opponent drew a card during your turn. When it is destroyed, each player draws a
// card.
struct ki085 final : SpecificCard {
    void Init() override {
        Ally("Prowling Enigma",
             {.cost = 3, .attack = 3, .health = 4, .sub = Wild, .rarity = Common, .use = Hunter, .attackType = Claw});
    }
    bool CheckHasHaste(Card card) override {
        return card == parent && GameModel::Data().OpposingPlayerHasDrawnCardsThisTurn > 0 && PassivesOn();
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != parent || !PassivesOn()) return;
        const OwnerSideEnum opponent = TheirSide();
        Draw();
        GameModel::Draw(opponent);
    }
};
