/*
 * An ally that works out its own attack bonus afresh at each query, so no stored count needs
 * updating when the pack changes.
 */
#include <fmt/format.h>

#include "cardmodel/SpecificCard.h"

// Pack Wolf has +1 attack for each other friendly Vorrak ally that costs 2 or less.
struct va112 final : SpecificCard {
    void Init() override {
        Ally("Pack Wolf", {.cost = 2,
                           .attack = 2,
                           .health = 3,
                           .sub = CardSubTypeEnum::Vorrak,
                           .rarity = Common,
                           .use = Vorrak,
                           .attackType = Claw});
    }
    int GetAttackValueChange(Card card) override {
        if (card != parent || !PassivesOn()) return 0;
        // With two other Vorrak allies costing 1 and 2 and a third costing 3, the bonus is 2.
        const CardList pack = Where(MyAllies(), [this](Card ally) {
            return ally != parent && ally->IsA(CardSubTypeEnum::Vorrak) && ally->CastCost < 3;
        });
        return pack.Count();
    }
    std::string GetPopupContentForCard(Card check) override {
        // For another card the bonus is 0, which gives no text.
        const int bonus = GetAttackValueChange(check);
        return bonus ? Popup(fmt::format("+{} attack.", bonus)) : "";
    }
};
