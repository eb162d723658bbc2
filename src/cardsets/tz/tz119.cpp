#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally until the end of your turn. It has +2 attack and +5 health, and attacks an enemy ally at
// once. When Power Surge is removed, it takes 2 damage.
struct tz119 final : SpecificCard {
    void Init() override { Attachment("Power Surge", {.cost = 3, .rarity = Rare, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override {
        return targets.IsEmpty() ? GetTargets_FriendlyAllies_ForAttachment() : GetTargets_EnemyAllies();
    }
    int NumberOfTargets() override { return GetTargets_EnemyAllies().IsEmpty() ? 1 : 2; }
    void OnCast() override {
        const CardList chosen = std::exchange(targets, {});  // or who moves it on could only choose enemies
        Card host = chosen[0];
        AttachTo(host);
        host->UpdateAttack();
        host->UpdateHealth();
        if (chosen.Count() > 1) ForceAttack(host, chosen[1]);
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 2 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 5 : 0; }
    void OnTurnEnd() override {
        if (GameModel::AlliesContains(parent->AttachedTo)) SpellDamage(parent, 99);
    }
    void OnBeforeCardDetached(Card attachedTo, Card removed, bool, OwnerSideEnum, OwnerSideEnum) override {
        if (removed == parent && attachedTo->CurHealth > 0 && GameModel::AlliesContains(attachedTo))
            SpellDamage(attachedTo, 2);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and +5 health."); }
};
