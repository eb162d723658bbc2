#include "cardmodel/SpecificCard.h"

// Haste. 1: Shuffle a card from your hand into its owner's deck. Draw a card.
struct om009 final : SpecificCard {
    void Init() override {
        Ally("Fleet-footed Messenger", {.cost = 3,
                                        .attack = 1,
                                        .health = 5,
                                        .rarity = Uncommon,
                                        .use = Human,
                                        .keywords = Haste,
                                        .abilityCost = 1,
                                        .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GameModel::Hand(); }
    void OnUseAbility() override {
        ShuffleFromHand(FirstTarget());
        Draw();
    }
};
