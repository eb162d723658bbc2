#include "cardmodel/SpecificCard.h"

// Attach to your hero. Once each turn, when you target a friendly Warrior ally that can attack, it attacks the enemy
// ally with the lowest health.
struct ki070 final : SpecificCard {
    bool usedThisTurn = false;
    Card fighter;
    Card prey;

    void Init() override { Attachment("Saymeht's Wrath", {.cost = 1, .rarity = Rare, .use = Warrior}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(GameModel::GetHero()); }
    void OnTargeted(Card, Card target) override {
        const bool isCalled = !usedThisTurn && IsMyTurn() && IsMyAlly(target) && Has(target->UsableBy, Warrior);
        if (!isCalled || !parent->AttachedTo || !parent->AttachedTo->IsHero() || !target->CanAttack(false) ||
            !PassivesOn())
            return;
        usedThisTurn = true;
        prey = Weakest(Where(TheirAllies(), [target](Card ally) { return ally->CanBeAttackedBy(target, false); }));
        fighter = prey ? target : Card();
    }
    // The card that targeted it may have killed either of them.
    void OnAfterCardCast(Card, bool) override {
        Card attacker = std::exchange(fighter, Card()), target = std::exchange(prey, Card());
        if (!GameModel::StillInPlayAndAlive(attacker) || !GameModel::StillInPlayAndAlive(target)) return;
        GameModel::Attack(attacker, target, false);
        BlockInput(10 / GameModel::Record().gameSpeed);
    }
    void OnTurnEnd() override { usedThisTurn = false; }
};
