#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. When it attacks or uses an ability, it loses 2 attack and 2 health.
struct om045 final : SpecificCard {
    void Init() override { Attachment("Consuming Fear", {.cost = 2, .rarity = Uncommon, .use = Mage, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    void OnEnterCombat(Card attacker, Card) override { Weaken(attacker); }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (!isAbility || !IsMyHost(card)) return;
        if (!GameModel::Data().IsPartTwo) Weaken(card);
        if (card->IsDead()) GameModel::Data().CancelCast = true;
    }

private:
    void Weaken(Card host) const {
        if (!Afflicts(host) || host->CurHealth == 0) return;
        host->GainBaseAttack(-2);
        host->GainHealth(-2, MyHero());
    }
};
