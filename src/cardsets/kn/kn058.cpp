#include "cardmodel/SpecificCard.h"

// When Der'kan is summoned, if 3 or more Undead are in your graveyard, deal 2 Ice damage to an enemy. When Der'kan is
// destroyed, if you have no other allies, return him to his owner's hand.
struct kn058 final : SpecificCard {
    bool returnToHand = false;

    void Init() override {
        Ally("Der'kan, the Bone King", {.cost = 4,
                                        .attack = 3,
                                        .health = 4,
                                        .sub = Undead,
                                        .rarity = Rare,
                                        .use = Shadow,
                                        .attackType = Ice,
                                        .unique = true});
    }
    int NumberOfTargets() override { return MyGraveyard(Undead).Count() > 2 ? TargetsIfAny() : 0; }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        DealDamage(FirstTarget(), 2, Ice);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && MyAllies().Count() <= 1 && PassivesOn())
            returnToHand = GameModel::CheckCanReturnToHandFromGraveyard(parent);
    }
    void OnEnterGraveyard(Card card) override {
        if (card == parent && returnToHand && GameModel::GraveyardContains(parent)) ReturnToHand(parent);
    }
};
