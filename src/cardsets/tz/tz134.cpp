#include "cardmodel/SpecificCard.h"

// Attach to a friendly Shadow ally. When it fights an enemy ally, the hero whose turn it isn't takes 2 damage.
struct tz134 final : SpecificCard {
    void Init() override { Attachment("Gruesome Brutality", {.cost = 1, .rarity = Rare, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_FriendlyAllies_ForAttachment(), [](Card ally) { return ally->UsableBy == Shadow; });
    }
    void OnEnterCombat(Card attacker, Card target) override {
        Card foe = FoeOf(parent->AttachedTo, attacker, target);
        if (foe && foe->IsAlly() && attacker->OwnerSide != target->OwnerSide)
            GameModel::GetEnemyHero()->Damage(2, Card(), false, false, AttackTypeEnum::None);
    }
};
