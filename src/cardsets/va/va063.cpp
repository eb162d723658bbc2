#include "cardmodel/SpecificCard.h"

// When War Banner is played, if you have no allies, draw a card. Friendly allies have +1 attack.
struct va063 final : SpecificCard {
    void Init() override { Artifact("War Banner", {.cost = 3, .rarity = Common, .use = Warrior}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (MyAllies().IsEmpty() && PassivesOn()) Draw();
    }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+1 attack.") : "";
    }
};
