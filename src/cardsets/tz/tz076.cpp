#include "cardmodel/SpecificCard.h"

// When your opponent summons an ally, Camouflaged Foe becomes a Krugal ally with ambush, 2 attack and 4 health, and
// attacks it.
struct tz076 final : SpecificCard {
    Card intruder;  // that came during a combat: it is attacked afterwards

    void Init() override { Trap("Camouflaged Foe", {.cost = 3, .rarity = Common, .use = Hunter}); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!parent->IsA(CardSubTypeEnum::Trap) || IsMyTurn() || !card->IsAlly() || IsMine(card) ||
            card->SummonedAlready || !IsTrapReady())
            return;
        if (GameModel::Data().InCombat)
            intruder = card;
        else
            JumpOn(card);
    }
    void OnExitCombat(Card, Card) override {
        if (!intruder || GameModel::Data().InCombat || !PassivesOn()) return;
        Card card = std::exchange(intruder, {});
        if (!GameModel::Data().TrapTriggeredNonActivePlayer) JumpOn(card);
    }
    bool CheckHasAmbush(Card check) override { return check == parent && PassivesOn(); }

private:
    void JumpOn(Card card) {
        GameModel::TriggerTrap(parent, MySide());
        parent->IsPlayedFaceDown = false;
        BecomeAlly(Krugal, Bow, 2, 4);
        if (parent->CanAttack(false) && card->CanBeAttackedBy(parent) && GameModel::StillInPlayAndAlive(card))
            GameModel::Attack(parent, card, false);
        else
            GameModel::ShowCardForPlayer(parent);
    }
};
