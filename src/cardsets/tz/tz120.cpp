#include "cardmodel/SpecificCard.h"

// Can't be frozen or disabled. 1: Put an ally from a graveyard into play with 1 attack and 1 health.
struct tz120 final : SpecificCard {
    void Init() override {
        Ally("Axiom the Soulless", {.cost = 5,
                                    .attack = 3,
                                    .health = 6,
                                    .rarity = Rare,
                                    .use = Elemental,
                                    .attackType = Electric,
                                    .abilityCost = 1,
                                    .abilityTargets = 1,
                                    .unique = true});
    }
    bool CanBeFrozen() override { return !PassivesOn(); }
    bool CanBeDisabled() override { return !PassivesOn(); }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card card) { return card->IsAlly() && card->CanCast(); });
    }
    void OnUseAbility() override {
        CloseGraveyard();
        Card ally = FirstTarget();
        GameModel::RemoveGraveyard(ally, true);
        ally->OwnerSide = MySide();
        EnterAsSpark(ally);
    }
};
