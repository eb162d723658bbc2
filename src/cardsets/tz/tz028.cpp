#include "cardmodel/SpecificCard.h"

// When Black-Sky Behemoth is summoned, destroy up to 2 allies that cost 2 or less. It takes 2 damage for each.
struct tz028 final : SpecificCard {
    void Init() override {
        Ally("Black-Sky Behemoth",
             {.cost = 4, .attack = 4, .health = 4, .rarity = Uncommon, .use = Shadow, .attackType = Ice});
    }
    CardList GetTargets() override {
        return Where(GetTargets_AllAllies(),
                     [this](Card ally) { return ally->CastCost <= 2 && !targets.Contains(ally); });
    }
    int NumberOfTargets() override { return TargetsIfAny(2); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        int eaten = 0;
        for (Card ally : CardList(targets)) {
            eaten += ally->CanBeDamaged(false);
            DealDamage(ally, 99);
        }
        if (eaten > 0) DealDamage(parent, 2 * eaten);
    }
};
