#include "cardmodel/SpecificCard.h"

// Your hero has ambush. After your hero damages an enemy ally in combat, your Undead ally with the highest attack
// attacks that ally.
struct kn192 final : SpecificCard {
    Card allyDamaged;

    void Init() override {
        Weapon("Bone Sabre", {.cost = 5,
                              .attack = 1,
                              .durability = 4,
                              .rarity = Rare,
                              .use = Warrior | Mage | Hunter,
                              .keywords = Ambush});
    }
    bool CheckHasAmbush(Card check) override { return check == MyHero() && PassivesOn(); }
    void OnAttackDamage(Card attacker, Card target) override {
        if (attacker == MyHero() && target->IsAlly() && !IsMine(target) && PassivesOn()) allyDamaged = target;
    }
    void OnExitCombat(Card, Card) override {
        Card prey = std::exchange(allyDamaged, {});  // first: the next fight ends here too
        if (!GameModel::StillInPlayAndAlive(prey) || !PassivesOn()) return;
        Card ally = Best(MyAllies(Undead), [](Card undead) -> int { return undead->Attack; });
        if (!ally || !ally->CanAttack(false) || !prey->CanBeAttackedBy(ally)) return;
        GameModel::Attack(ally, prey, false);
        BlockInput(10 / GameModel::Record().gameSpeed);
    }
    void OnTurnEnd() override { allyDamaged = {}; }
    void OnCardReset(Card card) override {
        if (card == allyDamaged) allyDamaged = {};
    }
};
