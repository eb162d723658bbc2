#include "cardmodel/SpecificCard.h"

// Draw a card. This turn, friendly allies have +1 attack and you see your opponent's hand.
struct va102 final : SpecificCard {
    void Init() override { Support("Reconnaissance", {.cost = 2, .rarity = Common, .use = Rogue}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        Draw();
    }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) ? 1 : 0; }
    void OnTurnEnd() override { GameModel::AddGraveyard(parent); }  // it isn't destroyed
    bool CanViewEnemyHand(OwnerSideEnum checkSide) override { return checkSide == MySide(); }
    bool IsSummonedAbilityTargeted() override { return true; }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+1 attack.") : "";
    }
};
