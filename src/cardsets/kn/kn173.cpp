/*
 * Armor that passively raises non-combat damage to the opponent's cards during its controller's
 * turn.
 */
#include "cardmodel/SpecificCard.h"

// During your turn, ability damage to enemies is increased by 1.
struct kn173 final : SpecificCard {
    void Init() override {
        Armor("Aural Battery", {.cost = 3, .defense = 1, .durability = 4, .rarity = Rare, .use = Elemental});
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum type, bool) override {
        // A negative reduction adds damage: 3 becomes 3 - (-1) = 4. Damage from an empty deck is
        // left out.
        return !isCombatDamage && type != AttackTypeEnum::EmptyDeck && IsExposed(check) ? -1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsExposed(check) ? Popup("Ability damage to it is increased by 1.") : "";
    }

private:
    bool IsExposed(Card card) const { return !IsMine(card) && IsMyTurn() && PassivesOn(); }
};
