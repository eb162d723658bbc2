#include "cardmodel/SpecificCard.h"

// Friendly allies have +2 attack and +1 health.
struct va165 final : SpecificCard {
    bool killed = false;

    void Init() override {
        Armor("The King's Pride", {.cost = 7, .defense = 2, .durability = 5, .rarity = Epic, .use = Warrior | Priest});
    }
    void OnCast() override {
        GameModel::AddItem(parent);
        UpdateAllies();
    }
    int GetAttackValueChange(Card card) override { return IsInspired(card) ? 2 : 0; }
    int GetHealthValueChange(Card card) override { return IsInspired(card) ? 1 : 0; }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsMine(card)) return;
        card->UpdateAttack();
        card->UpdateHealth();
    }
    void OnBeforeReset() override {
        killed = true;
        UpdateAllies();
    }
    Text GetPopupContentForCard(Card check) override {
        return IsInspired(check) ? Popup("King's Pride", "+2 attack and +1 health.") : "";
    }

private:
    bool IsInspired(Card card) const { return !killed && card->IsAlly() && IsMine(card) && PassivesOn(); }
    void UpdateAllies() const {
        for (Card ally : CardList(MyAllies())) {
            ally->UpdateAttack();
            ally->UpdateHealth();
        }
    }
};
