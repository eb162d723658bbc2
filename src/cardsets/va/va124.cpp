/*
 * Each copy counts the living Sparks on its side and takes the result as both attack and health
 * bonus.
 */
#include <fmt/format.h>

#include "cardmodel/SpecificCard.h"

// Spark has +1 attack and +1 health for each other friendly Spark.
struct va124 final : SpecificCard {
    void Init() override {
        Ally("Spark",
             {.cost = 1, .attack = 1, .health = 1, .rarity = Common, .use = Elemental, .attackType = Electric});
    }
    int GetAttackValueChange(Card card) override {
        // The count below includes this card, so it must be alive and in play; otherwise the
        // subtraction could give -1.
        if (card != parent || !IsBurning(parent) || !GameModel::AlliesContains(parent) || !PassivesOn()) return 0;
        // Three living Sparks give each of them +2.
        return Where(MyAllies(), IsBurning).Count() - 1;
    }
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    std::string GetPopupContentForCard(Card check) override {
        const int others = GetAttackValueChange(check);
        if (others == 0) return "";
        return Popup(fmt::format("+{0} attack and +{0} health.", others));
    }

private:
    static bool IsBurning(Card ally) { return ally->IsCardNumber(124, CardSet::Vessarite) && ally->CurHealth > 0; }
};
