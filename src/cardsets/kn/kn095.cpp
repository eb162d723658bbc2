/*
 * Destruction and the move to the resources are handled in two steps: the first event records
 * whether the passive applied, and the arrival in the graveyard acts on it.
 */
#include "cardmodel/SpecificCard.h"

// When Devoted Knight is destroyed, it becomes one of its owner's resources.
struct kn095 final : SpecificCard {
    bool becomeResource = false;

    void Init() override {
        Ally("Devoted Knight", {.cost = 3,
                                .attack = 3,
                                .health = 3,
                                .sub = Templar,
                                .rarity = Common,
                                .use = Priest,
                                .attackType = Arcane});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent) becomeResource = PassivesOn();
    }
    void OnEnterGraveyard(Card card) override {
        // The graveyard check skips the move if something else has already taken the card away.
        if (card == parent && becomeResource && GameModel::GraveyardContains(parent)) BecomeResource(parent);
    }
};
