#include "cardmodel/SpecificCard.h"

// Duration 1. When Call of the Wild is played, draw 2 cards. Friendly Wild allies have +1 attack. Your Wild allies cost
// 2 less until 3 Wild allies have been summoned.
struct cp036 final : SpecificCard {
    int summoned = 0;  // Wild allies, by both players

    void Init() override { Support("Call of the Wild", {.cost = 4, .rarity = Common, .use = Neutral}); }
    void OnCast() override {
        Draw(2);
        GameModel::AddItem(parent);
    }
    void OnTurnStart() override { Destroy(parent); }
    int GetDuration() override { return 1; }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (!isAbility && card->IsAlly() && card->IsA(Wild)) ++summoned;
    }
    int GetSummoningCostIncrease(Card card) override {
        return summoned < 3 && IsMyAlly(card) && card->IsA(Wild) ? -2 : 0;
    }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) && card->IsA(Wild) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        if (GameModel::HandContains(check) && GetSummoningCostIncrease(check))
            return Popup("Costs 2 less resources to summon.");
        return AttackPopup(check);
    }
};
