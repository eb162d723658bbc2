/*
 * Both protections are worked out from its current damage at each query, so they lapse once it is
 * damaged and return if it is fully healed.
 */
#include "cardmodel/SpecificCard.h"

// While Sneerkrug is undamaged, it has defender and your other allies with bows can't be attacked.
struct tz075 final : SpecificCard {
    void Init() override {
        Ally("Sneerkrug", {.cost = 3,
                           .attack = 2,
                           .health = 5,
                           .sub = Krugal,
                           .rarity = Uncommon,
                           .use = Hunter,
                           .attackType = Bow,
                           .unique = true});
        parent->DisplayKeywords = Defender;
    }
    bool CheckIsDefender(Card checkCard, Card) override {
        return checkCard == parent && !parent->IsDamaged() && PassivesOn();
    }
    // Answers true for cards it has no say over, including itself, so Sneerkrug can still be
    // attacked while it shields the others.
    bool CanBeAttacked(Card check) override {
        const bool isBowman = check != parent && IsMyAlly(check) && check->AttackType == Bow;
        return !isBowman || parent->IsDamaged() || !PassivesOn();
    }
};
