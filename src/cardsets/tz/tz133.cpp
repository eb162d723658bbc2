#include "cardmodel/SpecificCard.h"

// When Thriss Crucible is destroyed by something that targeted it, it returns to play as a readied Ravager ally with 2
// attack and 5 health, and takes 1 damage.
struct tz133 final : SpecificCard {
    Card lastTargeter;         // of an item or ability, this turn
    bool wasTargeted = false;  // by it
    bool returnsToPlay = false;

    void Init() override { Artifact("Thriss Crucible", {.cost = 3, .rarity = Common, .use = Shadow}); }
    void OnTargeted(Card targeter, Card target) override {
        if (!PassivesOn()) return;
        if (target->IsAbility() || target->IsItem()) {
            wasTargeted = target == parent;
            lastTargeter = targeter;
        } else if (targeter != lastTargeter) {
            wasTargeted = false;
            lastTargeter = {};
        }
    }
    void OnTurnEnd() override { wasTargeted = false; }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && wasTargeted && PassivesOn()) returnsToPlay = true;
    }
    void OnEnterGraveyard(Card card) override {
        if (card != parent || !std::exchange(returnsToPlay, false) || !GameModel::GraveyardContains(parent)) return;
        GameModel::RemoveGraveyard(parent, true);
        TakeForm();
        parent->AddForceInfoPanel("Returned to play as a Ravager ally and no abilities.");
        Revive(parent);
    }
    // Its destruction ends with a reset to the artifact.
    void OnRevived() override {
        if (parent->RevivedBy != parent || !PassivesOn()) return;
        TakeForm();
        parent->MakeReadied();
        DealDamage(parent, 1, AttackTypeEnum::None);
    }

private:
    void TakeForm() { PrintAsAlly(parent, {.sub = Ravager, .attack = 2, .health = 5}); }
};
