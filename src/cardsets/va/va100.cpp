/*
 * Enters play as an item and then lowers enemy attack by answering attack queries; it writes
 * nothing to the affected allies.
 */
#include "cardmodel/SpecificCard.h"

// Enemy allies have -1 attack.
struct va100 final : SpecificCard {
    void Init() override { Artifact("Book of Curses", {.cost = 3, .rarity = Common, .use = Priest}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        parent->StartEffect("vfx/CursePriest");
    }
    int GetAttackValueChange(Card card) override { return card->IsAlly() && !IsMine(card) && PassivesOn() ? -1 : 0; }
    // Any nonzero change counts as true, so the text appears exactly when the penalty applies.
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("-1 attack.") : "";
    }
    float AI_ActionScore() override { return CanCast() ? 100 : -100; }
};
