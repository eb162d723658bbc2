#include "cardmodel/SpecificCard.h"

// When Sandra Trueblade is summoned, if your opponent has at least as many resources as you, destroy one of their
// resources.
struct va023 final : SpecificCard {
    void Init() override {
        Ally("Sandra Trueblade", {.cost = 4, .attack = 3, .health = 4, .rarity = Common, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card)) return;
        const CardList& theirs = GameModel::EnemyResources();
        if (theirs.IsEmpty() || theirs.Count() < GameModel::Resources().Count() || !PassivesOn()) return;
        DestroyResource(GameModel::EnemySide());
    }
};
