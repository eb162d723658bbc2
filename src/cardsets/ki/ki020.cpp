#include "cardmodel/SpecificCard.h"

// Stunning Swordmaiden has +1 health while she is your first ally or has an attachment. If a card was discarded this
// turn, she takes no combat damage.
struct ki020 final : SpecificCard {
    void Init() override {
        Ally("Stunning Swordmaiden",
             {.cost = 2, .attack = 2, .health = 3, .sub = Pirate, .rarity = Uncommon, .use = Human});
    }
    int GetHealthValueChange(Card card) override {
        return card == parent && (MyAllies().FirstOrNone() == card || card->AttachedCardsCount() > 0) && PassivesOn()
                   ? 1
                   : 0;
    }
    int GetDamageReduction(Card check, int damage, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        const bool isUntouched = check == parent && isCombatDamage && GameModel::Data().DiscardedFromAnywhereThisTurn;
        return isUntouched && PassivesOn() ? damage + 99 : 0;
    }
};
