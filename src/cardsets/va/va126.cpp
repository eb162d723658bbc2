/*
 * Forces an enemy ally to attack its own hero and kills it afterwards. The spell stays attached
 * during the fight, and OnExitCombat finishes the work.
 */
#include "cardmodel/SpecificCard.h"

// An enemy ally attacks its own hero if it can. Then destroy it.
struct va126 final : SpecificCard {
    void Init() override { Ability("Mind Control", {.cost = 5, .rarity = Uncommon, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        Card ally = FirstTarget();
        // With no attack possible there will be no combat exit, so the kill happens here.
        if (!ally->CanAttack(false) || !TheirHero()->CanBeAttackedBy(ally, false)) {
            SpellDamage(ally, 99);
            MoveCastCardToGraveyard();
            return;
        }
        ally->AttachCard(parent, false);  // until the fight ends
        DoNewEffect(MySide() == OwnerSideEnum::Player ? oldMindControlOpponent : oldMindControlPlayer, ally);
        GameModel::Attack(ally, TheirHero(), true);
    }
    void OnExitCombat(Card attacker, Card) override {
        if (!IsMyHost(attacker)) return;
        // An ally that went to hand or graveyard during the fight is not hit again.
        if (!GameModel::HandContains(attacker) && !GameModel::GraveyardContains(attacker)) {
            // The spell kills it, not its own attack.
            Card& acting = GameModel::Data().Attacker;
            // The acting attacker is swapped only for this damage and then put back, so the
            // surrounding combat keeps its own.
            const Card before = std::exchange(acting, parent);
            SpellDamage(attacker, 99);
            acting = before;
        }
        Destroy(parent);
    }
    Card AI_PickBestTarget() override {
        return Best(GetTargets(), [](Card ally) { return ally->CurHealth + ally->Attack + ally->CastCost; });
    }
    float AI_ActionScore() override {
        Card ally = AI_PickBestTarget();
        return ally && ally->CastCost > 2 && ally->CurHealth > 2 ? 100 : -100;
    }
};
