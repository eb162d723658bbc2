#include "cardmodel/SpecificCard.h"

// When Bobwei, Kylin Assassin is summoned, you may shuffle another friendly ally into its owner's deck to destroy an
// enemy ally and draw a card.
struct ki108 final : SpecificCard {
    void Init() override {
        Ally("Bobwei, Kylin Assassin",
             {.cost = 6, .attack = 5, .health = 7, .sub = Outlaw, .rarity = Epic, .use = Rogue, .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(2); }
    CardList GetTargets() override {
        if (!targets.IsEmpty()) return GetTargets_EnemyAllies();
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return !GameModel::CheckHasSteadfast(ally); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        Card standIn = FirstTarget(), victim = targets.Count() > 1 ? targets[1] : Card();
        ClearTargets();
        if (!standIn || !GameModel::AlliesContains(standIn)) return;
        ShuffleAllyIntoItsOwnersDeck(standIn);
        if (GameModel::AlliesContains(standIn) || !victim || !GameModel::AlliesContains(victim)) return;
        DealDamage(victim, 99);
        Draw();
    }
};
