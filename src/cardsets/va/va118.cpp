/*
 * Attaches itself to the victim for the length of the forced attack, so that OnExitCombat can
 * recognise its host, then lets go.
 */
#include "cardmodel/SpecificCard.h"

// An enemy ally attacks a random card of its own side. Then it is disabled for 1 turn.
struct va118 final : SpecificCard {
    void Init() override { Ability("Rabid Bite", {.cost = 4, .rarity = Uncommon, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return !ally->HasAttached(118, CardSet::Vessarite); });
    }
    void OnCast() override {
        Card bitten = FirstTarget();
        AttachTo(bitten);
        // If no attack starts, there is no combat exit to wait for.
        if (!AttackAtRandom(bitten)) LetGo();
    }
    void OnExitCombat(Card attacker, Card) override {
        if (IsMyHost(attacker)) LetGo();
    }
    // Ends the hold if the card is still attached when the turn ends.
    void OnTurnEnd() override { LetGo(); }
    Card AI_PickBestTarget() override {
        return Best(GetTargets(), [](Card ally) { return ally->Attack + ally->CurHealth; });
    }
    float AI_ActionScore() override { return GameModel::EnemyAllies().Count() < 2 ? 0 : 100; }

private:
    void LetGo() {
        // The host is reached through the attachment, so this comes before Destroy.
        parent->AttachedTo->Disable(1);
        Destroy(parent);
    }
};
