#include "cardsets/ki/Families.h"

// When an enemy ally is killed by damage, Kyberian Bloodrager gains +1 attack and your hero is healed for 1.
struct ki047 final : DeathWatcher {
    void Init() override {
        Ally("Kyberian Bloodrager",
             {.cost = 5, .attack = 2, .health = 6, .sub = Kyberian, .rarity = Common, .use = Shadow});
    }
    void OnEnemyKilled(Card) override {
        parent->GainBaseAttack(1);
        if (Card hero = MyHero()) hero->Heal(1, hero);
    }
};
