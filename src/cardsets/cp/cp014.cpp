/*
 * Puts the card into play and at once makes it attack the target chosen for the summoning.
 */
#include "cardmodel/SpecificCard.h"

// Ambush. When Treetop Spider is summoned, it attacks an enemy ally.
struct cp014 final : SpecificCard {
    void Init() override {
        Ally("Treetop Spider", {.cost = 2,
                                .attack = 1,
                                .health = 3,
                                .sub = Wild,
                                .rarity = Common,
                                .use = Neutral,
                                .attackType = Claw,
                                .keywords = Ambush});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        // Leaves out enemy allies that this card may not attack, so that none is offered as a
        // target.
        return Where(GetTargets_EnemyAllies(), [this](Card ally) { return ally->CanBeAttackedBy(parent); });
    }
    void OnCast() override {
        // The card joins its side first, so it is in play when it attacks.
        GameModel::AddAlly(parent, true);
        ForceAttack(parent, FirstTarget());
    }
};
