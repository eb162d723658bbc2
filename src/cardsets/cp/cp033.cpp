#include "cardmodel/SpecificCard.h"

// Northroad Thief has stealth until your turn after it enters play. 2: Shuffle a friendly Outlaw ally into its owner's
// deck. Put the top 2 cards of your opponent's deck into your hand.
struct cp033 final : SpecificCard {
    bool hasStealth = false;

    void Init() override {
        Ally("Northroad Thief", {.cost = 5,
                                 .attack = 3,
                                 .health = 5,
                                 .sub = Outlaw,
                                 .rarity = Common,
                                 .use = Neutral,
                                 .abilityCost = 2,
                                 .abilityTargets = 1});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card == parent) hasStealth = true;
    }
    void OnTurnStart() override { hasStealth = false; }
    bool CheckHasStealth(Card check) override { return check == parent && hasStealth; }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyTypeAllies(Outlaw),
                     [](Card ally) { return !GameModel::CheckHasSteadfast(ally); });
    }
    void OnUseAbility() override {
        const OwnerSideEnum thief = MySide();  // it may have shuffled itself away, to another owner
        ShuffleAllyIntoItsOwnersDeck(FirstTarget());
        for (int i = 0; i < 2; ++i) StealTopCard(thief, false);
    }
};
