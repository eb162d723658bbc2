#include "cardmodel/SpecificCard.h"

// While all your allies are Templars, damage to your hero is reduced by 1.
struct kn016 final : SpecificCard {
    void Init() override {
        Ally("Guardian of Unaxio", {.cost = 3,
                                    .attack = 2,
                                    .health = 5,
                                    .sub = Templar,
                                    .rarity = Common,
                                    .use = Human,
                                    .attackType = Arcane});
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return type != AttackTypeEnum::EmptyDeck && IsGuarded(check) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsGuarded(check) ? Popup("Damage to your hero is reduced by 1.") : "";
    }

private:
    bool IsGuarded(Card card) const { return card == MyHero() && MyAllies(Templar).Count() == MyAllies().Count(); }
};
