#include "cardmodel/SpecificCard.h"

// Has +1 attack and +1 durability while you have 8 or more resources. When Ruby Embellished Dagger is destroyed, it
// becomes one of your resources.
struct tz180 final : SpecificCard {
    bool isBuffed = false;

    void Init() override {
        Weapon("Ruby Embellished Dagger",
               {.cost = 3, .attack = 1, .durability = 3, .rarity = Uncommon, .use = Hunter | Priest});
    }
    void OnCast() override {
        GameModel::AddItem(parent);
        OnResourcesChanged();
    }
    void OnResourcesChanged() override {
        const bool isRich = GameModel::Resources(MySide()).Count() > 7;
        if (isRich == isBuffed || !PassivesOn()) return;
        isBuffed = isRich;
        GainDurability(parent, isRich ? 1 : -1);
        parent->UpdateAttack();
    }
    int GetAttackValueChange(Card card) override { return card == parent && isBuffed && PassivesOn() ? 1 : 0; }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && PassivesOn()) parent->DestroyToResourcesInsteadOfGraveyard = true;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and +1 durability."); }
};
