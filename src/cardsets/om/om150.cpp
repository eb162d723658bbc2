#include "cardmodel/SpecificCard.h"

// Your hero has ambush and may attack up to 4 different targets each turn. When Fan of Blades is destroyed, draw a
// card.
struct om150 final : SpecificCard {
    CardList struck;  // this turn

    void Init() override {
        Weapon("Fan of Blades", {.cost = 6, .attack = 1, .durability = 4, .rarity = Epic, .use = Rogue});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        if (attacker == MyHero()) struck.Add(target);
    }
    void OnTurnEnd() override { struck.Clear(); }
    void OnEnterGraveyard(Card card) override { struck.Remove(card); }
    bool CanBeAttackedBy(Card check, Card attacker) override {
        return !attacker || attacker != MyHero() || !struck.Contains(check) || !PassivesOn();
    }
    bool CheckHasAmbush(Card check) override { return check == MyHero() && PassivesOn(); }
    bool CheckShouldExhaustAfterAttack(Card check) override {
        return check != MyHero() || check->AttackCount > 3 || !PassivesOn();
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != parent || !PassivesOn()) return;
        if (MyHero()->AttackCount > 0 && IsMyTurn()) MyHero()->SetFullyExhausted(true);
        Draw();
    }
};
