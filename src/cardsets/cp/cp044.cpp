#include "cardmodel/SpecificCard.h"

// Defender. When Dalton, Outlaw Mastermind is summoned, if your deck was shuffled this turn, ready one of your
// resources. 2: Shuffle Dalton into his owner's deck. Friendly Outlaw allies gain +1 attack.
struct cp044 final : SpecificCard {
    void Init() override {
        Ally("Dalton, Outlaw Mastermind", {.cost = 2,
                                           .attack = 2,
                                           .health = 2,
                                           .sub = Outlaw,
                                           .rarity = Rare,
                                           .use = Neutral,
                                           .keywords = Defender,
                                           .abilityCost = 2,
                                           .unique = true});
    }
    void OnCast() override {
        const bool isShuffled = ShufflesThisTurn() > 0;
        GameModel::AddAlly(parent, true);
        if (isShuffled) GameModel::RenewResources(1);
    }
    bool CanUseAbility() override { return !GameModel::IsSimulating(); }
    void OnUseAbility() override {
        if (GameModel::CheckHasSteadfast(parent)) return;
        const OwnerSideEnum side = MySide();  // his deck may be the opponent's
        ShuffleAllyIntoItsOwnersDeck(parent);
        for (Card ally : CardList(GameModel::Allies(side)))
            if (ally->IsA(Outlaw)) ally->GainBaseAttack(1);
    }
};
