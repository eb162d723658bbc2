#include "cardmodel/SpecificCard.h"

// Your Vorrak allies have ambush during the turn they are summoned. 1D: All Vorrak allies that you summoned this turn
// attack an enemy ally, one after the other.
struct tz109 final : SpecificCard {
    CardList waiting;  // to attack
    Card prey, fighting;

    void Init() override {
        Artifact("Eye of the Dark Forest",
                 {.cost = 2, .durability = 1, .rarity = Rare, .use = Vorrak, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    bool CheckHasAmbush(Card check) override {
        return IsMyAlly(check) && check->IsA(CardSubTypeEnum::Vorrak) && WasSummonedThisTurn(check) && PassivesOn();
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        prey = FirstTarget();
        waiting = Where(MyAllies(CardSubTypeEnum::Vorrak), [](Card ally) { return WasSummonedThisTurn(ally); });
        SendNext();
    }
    void OnExitCombat(Card attacker, Card) override {
        if (!fighting || attacker != fighting || !PassivesOn()) return;
        fighting = {};
        SendNext();
    }
    void OnTurnEnd() override { Stop(); }

private:
    // The durability is lost when nobody is left to attack, or nobody to be attacked.
    void SendNext() {
        while (!waiting.IsEmpty() && GameModel::StillInPlayAndAlive(prey)) {
            Card ally = waiting.First();
            waiting.Remove(ally);
            if (!IsMine(ally) || !GameModel::AlliesContains(ally) || !ally->CanAttack(false) ||
                !prey->CanBeAttackedBy(ally, false))
                continue;
            fighting = ally;
            return GameModel::Attack(ally, prey, false);
        }
        Stop();
        LoseDurability();
    }
    void Stop() {
        waiting.Clear();
        prey = fighting = {};
    }
};
