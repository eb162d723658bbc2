#include "cardsets/ki/Families.h"

// You can see your opponent's hand. When your hero fights an enemy ally, deal damage equal to the size of the crew to
// that ally. Advancing Airship loses 1 durability. 0: An ally from your hand joins the crew.
struct ki195 final : RecruitingShip {
    void Init() override {
        Ship("Advancing Airship", {.cost = 3,
                                   .durability = 5,
                                   .rarity = Uncommon,
                                   .use = Mage | Elemental,
                                   .abilityCost = 0,
                                   .abilityTargets = 1});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        Card foe = FoeOf(MyHero(), attacker, target);
        if (!foe || !foe->IsAlly() || IsMine(foe) || !PassivesOn()) return;
        SpellDamage(foe, CrewSize());
        LoseDurability();
    }
    bool CanViewEnemyHand(OwnerSideEnum side) override { return side == MySide() && PassivesOn(); }
};
