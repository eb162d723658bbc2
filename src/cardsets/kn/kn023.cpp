#include "cardmodel/SpecificCard.h"

// Haste, ambush. Demetreyo has +2 attack while you have another Twilight Tribe ally. Destroy him at the end of the
// turn in which he is summoned.
struct kn023 final : SpecificCard {
    void Init() override {
        Ally("Demetreyo, Twilight Extremist", {.cost = 3,
                                               .attack = 2,
                                               .health = 2,
                                               .sub = TwilightTribe,
                                               .rarity = Uncommon,
                                               .use = Human,
                                               .keywords = Haste | Ambush,
                                               .unique = true});
        parent->DisplayKeywords = parent->Keywords;
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && MyAllies(TwilightTribe).Count() > 1 && PassivesOn() ? 2 : 0;
    }
    void OnTurnEnd() override {
        if (parent->JustSummoned && !parent->SummonedAlready && PassivesOn())
            parent->Damage(99, parent, false, false, AttackTypeEnum::EndOfTurn);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
