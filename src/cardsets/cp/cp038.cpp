#include "cardmodel/SpecificCard.h"

// When your deck is shuffled while you have an Outlaw ally, draw a card, up to twice each turn. 0: Shuffle a friendly
// Outlaw ally into its owner's deck. Ready one of your resources.
struct cp038 final : SpecificCard {
    int draws = 0;

    void Init() override {
        Artifact("Outlaws' Hideout",
                 {.cost = 3, .rarity = Common, .use = Neutral, .abilityCost = 0, .abilityTargets = 1});
    }
    void OnTurnStart() override { draws = 0; }
    void OnDeckShuffled(OwnerSideEnum side) override {
        if (side != MySide() || draws == 2 || MyAllies(Outlaw).IsEmpty() || !PassivesOn()) return;
        ++draws;
        GameModel::StartDelayedEffect(DrawAfterShuffling(side));
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyTypeAllies(Outlaw),
                     [](Card ally) { return !GameModel::CheckHasSteadfast(ally); });
    }
    void OnUseAbility() override {
        ShuffleAllyIntoItsOwnersDeck(FirstTarget());
        if (GameModel::DeckContains(FirstTarget())) GameModel::RenewResources(1);
    }

private:
    // What shuffled the deck is done first.
    static Routine DrawAfterShuffling(OwnerSideEnum side) {
        co_yield 0.5f;
        GameModel::Draw(side);
    }
};
