/*
 * The target is chosen as the card is cast, and the kill is done as 99 damage after the Butcher
 * has entered play.
 */
#include "cardmodel/SpecificCard.h"

// When Krugal Butcher is summoned, destroy a poisoned or disabled enemy ally.
struct tz077 final : SpecificCard {
    void Init() override {
        Ally(
            "Krugal Butcher",
            {.cost = 5, .attack = 5, .health = 4, .sub = Krugal, .rarity = Uncommon, .use = Hunter, .attackType = Bow});
    }
    CardList GetTargets() override {
        // Allies that can't be damaged are left out because the kill relies on damage.
        return Where(GetTargets_EnemyAllies(),
                     [](Card ally) { return (ally->IsPoisoned || ally->IsDisabled()) && ally->CanBeDamaged(false); });
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        DealDamage(FirstTarget(), 99);
    }
};
