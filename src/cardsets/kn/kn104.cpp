#include "cardmodel/SpecificCard.h"

// When one of your items enters play or is destroyed, Vozitian Trader gains +1 attack. 2: Discard a card. Draw a card.
struct kn104 final : SpecificCard {
    void Init() override {
        Ally("Vozitian Trader", {.cost = 3,
                                 .attack = 2,
                                 .health = 5,
                                 .rarity = Common,
                                 .use = Rogue,
                                 .abilityCost = 2,
                                 .abilityTargets = 1});
    }
    void OnItemEnteredPlay(Card card) override {
        if (card->IsItem() && IsMine(card) && PassivesOn()) parent->GainBaseAttack(1);
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (card->IsItem() && beforeDestroyedOwnerSide == MySide() && PassivesOn()) parent->GainBaseAttack(1);
    }
    CardList GetAbilityTargets() override { return GameModel::Hand(); }
    void OnUseAbility() override {
        Discard(FirstTarget());
        Draw();
    }
};
