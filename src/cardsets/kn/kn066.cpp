#include "cardmodel/SpecificCard.h"

// When Yari Marksman is summoned, deal 1 damage to an enemy ally, and 1 more for each enemy ally.
struct kn066 final : SpecificCard {
    void Init() override {
        Ally("Yari Marksman", {.cost = 4, .attack = 2, .health = 4, .sub = Yari, .rarity = Common, .use = Warrior});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        BlockInput(1);
        DealDamage(FirstTarget(), TheirAllies().Count() + 1);
    }
};
