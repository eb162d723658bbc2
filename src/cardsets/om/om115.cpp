#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. After it fights an enemy, it deals 2 damage to that enemy.
struct om115 final : SpecificCard {
    void Init() override {
        Attachment("Aura of Retribution", {.cost = 2, .rarity = Common, .use = Shadow, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnExitCombat(Card attacker, Card target) override {
        Card bearer = parent->AttachedTo, foe = FoeOf(bearer, attacker, target);
        if (foe && foe->OwnerSide != bearer->OwnerSide && !GameModel::GraveyardContains(foe)) foe->Damage(2, bearer);
    }
};
