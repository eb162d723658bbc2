#include "cardmodel/SpecificCard.h"

// If your opponent's deck is empty, deal 5 damage to the enemy hero. Draw a card. Put All Hope is Lost on the bottom
// of its owner's deck.
struct kn150 final : SpecificCard {
    void Init() override { Ability("All Hope is Lost", {.cost = 1, .rarity = Rare, .use = Shadow}); }
    bool IsSummonedAbilityTargeted() override { return true; }
    void OnCast() override {
        if (GameModel::EnemyDeck().IsEmpty()) TheirHero()->Damage(5, {}, false, true, AttackTypeEnum::EmptyDeck);
        Draw();
        parent->ResetCard(OwnerSideEnum::Unset);
        PutUnderOwnersDeck(parent);
        HideCard();
    }
};
