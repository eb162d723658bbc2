#include "cardmodel/SpecificCard.h"

// Ambush. When Dhalia Blackrose is summoned, you may discard a weapon, then destroy an enemy ally that costs no more
// than it.
struct tz096 final : SpecificCard {
    void Init() override {
        Ally("Dhalia Blackrose", {.cost = 5,
                                  .attack = 4,
                                  .health = 5,
                                  .sub = Outlaw,
                                  .rarity = Uncommon,
                                  .use = Rogue,
                                  .keywords = Ambush,
                                  .unique = true});
    }
    CardList GetTargets() override {
        if (targets.IsEmpty()) return Where(GameModel::Hand(), [](Card card) { return card->IsWeapon(); });
        return Where(GetTargets_EnemyAllies(), [this](Card ally) { return ally->CastCost <= targets[0]->CastCost; });
    }
    int NumberOfTargets() override { return TargetsIfAny(2); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (targets.IsEmpty()) return;
        Discard(targets[0]);
        if (targets.Count() > 1) DealDamage(targets[1], 99);
    }
};
