#include "cardsets/ki/Families.h"

// When Sebastian, Baron of Zuzud enters play, ready your Kyberian allies with 1 attack or 1 health. When an enemy ally
// is killed in combat, he deals 1 Arcane damage to the enemy hero.
struct ki049 final : DeathWatcher {
    void Init() override {
        Ally("Sebastian, Baron of Zuzud",
             {.cost = 6, .attack = 4, .health = 7, .sub = Kyberian, .rarity = Rare, .use = Shadow, .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        for (Card ally : MyAllies(Kyberian))
            if (ally->CurHealth == 1 || ally->Attack == 1) ally->MakeReadied();
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (GameModel::Data().InCombat) DeathWatcher::OnBeforeDamage(card, di);
    }
    void OnEnemyKilled(Card ally) override { DealDamage(GameModel::GetHero(ally), 1, Arcane); }
};
