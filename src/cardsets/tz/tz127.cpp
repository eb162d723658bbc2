#include "cardmodel/SpecificCard.h"

// At the end of your turn, shuffle the first artifact of your graveyard into your deck, or put it into your hand if
// your hand is empty. 0VA: Use only if an item is in your graveyard. Scrapyard Recycler awakens.
struct tz127 final : SpecificCard {
    void Init() override {
        Artifact("Scrapyard Recycler", {.cost = 2, .rarity = Common, .use = Human, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Awakens;
    }
    void OnTurnEnd() override {
        const CardList artifacts = MyGraveyard(CardSubTypeEnum::Artifact);
        if (!parent->IsItem() || artifacts.IsEmpty() || !PassivesOn()) return;
        Card artifact = artifacts[0];
        GameModel::RemoveGraveyard(artifact, true);
        if (GameModel::Hand().IsEmpty()) return GameModel::AddHand(artifact);
        GameModel::AddDeck(artifact);
        GameModel::ShuffleDeck(artifact->OwnerSide);
    }
    bool CanUseAbility() override {
        return parent->IsItem() && Any(GameModel::Graveyard(), [](Card card) { return card->IsItem(); });
    }
    void OnUseAbility() override { GameModel::Awaken(parent); }
};
