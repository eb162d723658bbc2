#include "cardsets/ki/Families.h"

// When Vyslain the Deathscribe is summoned, he deals 2 damage to an enemy ally. Allies that he kills become your
// resources.
struct ki088 final : Killer {
    void Init() override {
        Ally("Vyslain the Deathscribe", {.cost = 4,
                                         .attack = 2,
                                         .health = 4,
                                         .sub = Undead,
                                         .rarity = Rare,
                                         .use = Hunter,
                                         .attackType = Bow,
                                         .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        DealDamage(FirstTarget(), 2);
    }
    void OnEnterGraveyard(Card card) override {
        if (killed.Remove(card)) TakeAsResource(card);
    }
};
