#include "cardmodel/SpecificCard.h"

// When Rusty Longsword is played, your hero takes 1 damage. This turn, your hero deals 1 more damage to allies that it
// attacks.
struct va188 final : SpecificCard {
    bool abilityActive = false;  // in the turn in which it was played

    void Init() override {
        Weapon("Rusty Longsword", {.cost = 3, .attack = 2, .durability = 2, .rarity = Uncommon, .use = Warrior});
    }
    void OnCast() override {
        if (!parent->SummonedAlready && PassivesOn()) {
            MyHero()->Damage(1, MyHero());
            BlockInput(1);
        }
        GameModel::AddItem(parent);
        abilityActive = true;
    }
    int GetAttackDamageIncrease(Card check, int) override {
        if (!abilityActive || check != parent || !PassivesOn()) return 0;
        const GameData& data = GameModel::Data();
        return data.Attacker == MyHero() && data.Target && data.Target->IsAlly() ? 1 : 0;
    }
    void OnTurnEnd() override { abilityActive = false; }
};
