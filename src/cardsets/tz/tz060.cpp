#include "cardmodel/SpecificCard.h"
#include "cardmodel/ThisTurn.h"

// Your weapon and your other Warrior allies have +1 attack. The first time each turn that another friendly ally fights
// an enemy ally, Nanaya attacks that enemy.
struct tz060 final : SpecificCard {
    ThisTurn<bool> hasTriggeredThisTurn;

    void Init() override {
        Ally("Nanaya, Yari Conqueror",
             {.cost = 6, .attack = 5, .health = 8, .sub = Yari, .rarity = Rare, .use = Warrior, .unique = true});
    }
    int GetAttackValueChange(Card card) override {
        const bool isWarrior = card->IsAlly() && card != parent && Has(card->UsableBy, Warrior);
        return IsMine(card) && (card->IsWeapon() || isWarrior) && PassivesOn() ? 1 : 0;
    }
    void OnExitCombat(Card attacker, Card target) override {
        // When another card has answered already, her turn comes after that fight.
        if (hasTriggeredThisTurn || GameModel::Data().InCombat || attacker == parent || target == parent) return;
        if (!attacker->IsAlly() || !target->IsAlly() || IsMine(attacker) == IsMine(target) || !PassivesOn()) return;
        Card enemy = IsMine(attacker) ? target : attacker;
        if (!GameModel::StillInPlayAndAlive(enemy) || parent->WebbedCountdown > 0 || parent->Attack < 1) return;
        if (!parent->CanAttack(false) || !enemy->CanBeAttackedBy(parent)) return;
        hasTriggeredThisTurn = true;
        GameModel::Attack(parent, enemy, false);
        BlockInput(10 / GameModel::Record().gameSpeed);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
