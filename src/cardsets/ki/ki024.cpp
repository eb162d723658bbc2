#include "cardmodel/SpecificCard.h"

// When Saban the Crimson Warcat is summoned, discard the top card of your deck and deal Fire damage equal to its cost
// to an ally.
struct ki024 final : SpecificCard {
    void Init() override {
        Ally("Saban the Crimson Warcat", {.cost = 4,
                                          .attack = 2,
                                          .health = 4,
                                          .sub = Felinian,
                                          .rarity = Uncommon,
                                          .use = Human,
                                          .attackType = Fire,
                                          .unique = true});
    }
    int NumberOfTargets() override { return !GetTargets().IsEmpty(); }
    CardList GetTargets() override { return GetTargets_AllAllies(); }
    void OnCast() override {
        SpecificCard::OnCast();
        if (!PassivesOn()) return;
        const CardList& deck = GameModel::Deck();
        if (deck.IsEmpty()) return void(GameModel::GetHero()->Damage(1, Card(), false, true));
        const int cost = deck.Last()->CastCost;
        GameModel::DiscardOneCardFromMyDeck(parent);
        if (cost > 0) DealDamage(FirstTarget(), cost, Fire);
    }
};
