#include "cardmodel/SpecificCard.h"

// When you skip your sacrifice, draw a card, and this turn Sandwing Elder gives other friendly Dragon allies +1
// attack.
struct ki037 final : SpecificCard {
    void Init() override {
        Ally("Sandwing Elder", {.cost = 5,
                                .attack = 2,
                                .health = 7,
                                .sub = Dragon,
                                .rarity = Uncommon,
                                .use = Shadow,
                                .attackType = Claw});
    }
    void OnSkippedSacrifice() override {
        if (!IsMyTurn() || !PassivesOn()) return;
        Draw();
        GameModel::RefreshStatus();
    }
    int GetAttackValueChange(Card card) override {
        const bool isInspired = card != parent && IsMyAlly(card) && card->IsA(Dragon);
        return isInspired && GameModel::Data().PlayerSkippedSacrificeThisTurn && IsMyTurn() && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
