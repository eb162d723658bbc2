#include "cardmodel/SpecificCard.h"

// 2: Shuffle an ally from your graveyard into your deck. Heal your hero for 2.
struct om092 final : SpecificCard {
    void Init() override {
        Artifact("Infinity Core",
                 {.cost = 2, .rarity = Common, .use = Elemental, .abilityCost = 2, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(), [](Card card) { return card->IsAlly(); });
    }
    void OnUseAbility() override {
        CloseGraveyard();
        GameModel::RemoveGraveyard(FirstTarget(), true);
        GameModel::AddDeck(FirstTarget());
        GameModel::ShuffleDeck(FirstTarget()->OwnerSide);
        GameModel::GetHero()->Heal(2, Card());
    }
};
