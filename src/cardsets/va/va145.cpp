#include "cardmodel/SpecificCard.h"

// At the start of your turn, deal 1 damage to all allies. If no damage is dealt, destroy Evil Ascendant. 0: Destroy an
// enemy Good Ascendant.
struct va145 final : SpecificCard {
    void Init() override {
        Artifact("Evil Ascendant", {.cost = 3, .rarity = Common, .use = Shadow, .abilityCost = 0, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::EnemyItems(), [](Card item) { return item->IsCardNumber(136, CardSet::Vessarite); });
    }
    void OnUseAbility() override { Destroy(FirstTarget()); }
    void OnTurnStart() override {
        if (!PassivesOn()) return;
        CardList allies = MyAllies();
        allies.Add(TheirAllies());
        int dealt = 0;
        for (Card ally : allies) {
            dealt += SpellDamage(ally, 1);
            BlockInput(1);
        }
        if (dealt == 0) Destroy(parent);
    }
};
