#include "cardmodel/SpecificCard.h"

// While you have another ally, Eleanor has +1 attack and can't be attacked.
struct kn021 final : SpecificCard {
    void Init() override {
        Ally("Eleanor, Princess of Ellos",
             {.cost = 2, .attack = 2, .health = 1, .rarity = Uncommon, .use = Human, .unique = true});
    }
    int GetAttackValueChange(Card card) override { return IsGuarded(card) ? 1 : 0; }
    bool CanBeAttacked(Card check) override { return !IsGuarded(check); }
    std::string GetPopupContentForCard(Card check) override {
        return IsGuarded(check) ? Popup("Can't be attacked, +1 attack.") : "";
    }

private:
    bool IsGuarded(Card card) const { return card == parent && MyAllies().Count() > 1 && PassivesOn(); }
};
