#include "cardmodel/SpecificCard.h"

// When Phoenix Urigon is destroyed while it isn't ablaze, put it back into play ablaze, with +1 attack and +1 health.
// Ready it at the start of your turn while it is ablaze.
struct kn080 final : SpecificCard {
    bool returnToPlay = false;

    void Init() override {
        Ally("Phoenix Urigon", {.cost = 4, .attack = 2, .health = 4, .rarity = Rare, .use = Mage, .attackType = Claw});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && PassivesOn()) returnToPlay = !parent->IsOnFire;
    }
    void OnEnterGraveyard(Card card) override {
        if (card == parent && std::exchange(returnToPlay, false) && GameModel::GraveyardContains(parent))
            Revive(parent);
    }
    void OnRevived() override {
        if (parent->RevivedBy != parent) return;
        parent->SetOnFire(parent);
        Gain(parent, 1, 1);
    }
    void OnTurnStart() override {
        if (parent->IsOnFire) parent->MakeReadied();
    }
    AttackTypeEnum GetAttackTypeChange(Card card) override {
        return card == parent && parent->IsOnFire ? Fire : AttackTypeEnum::None;
    }
};
