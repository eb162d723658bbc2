#include "cardmodel/SpecificCard.h"

// Has +1 attack and +1 health while it has an attachment. When Templar Adventist was targeted, deal 1 Arcane damage to
// the enemy hero at the next start or end of your turn.
struct tz083 final : SpecificCard {
    bool wasTargeted = false;

    void Init() override {
        Ally("Templar Adventist", {.cost = 2,
                                   .attack = 1,
                                   .health = 4,
                                   .sub = Templar,
                                   .rarity = Common,
                                   .use = Priest,
                                   .attackType = Arcane});
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (IsAimedAt(parent, card, isAbility) && PassivesOn()) wasTargeted = true;
    }
    void OnTurnStart() override { Answer(); }
    void OnTurnEnd() override { Answer(); }
    int GetAttackValueChange(Card card) override {
        return card == parent && parent->AttachedCardsCount() > 0 && PassivesOn() ? 1 : 0;
    }
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and +1 health."); }

private:
    void Answer() {
        if (wasTargeted && PassivesOn()) {
            wasTargeted = false;
            SpellDamage(TheirHero(), 1, Arcane);
        }
    }
};
