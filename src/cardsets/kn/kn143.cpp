#include "cardmodel/SpecificCard.h"

// Attach to a hero or ally. Deal 2 damage to it. When it is healed, deal 1 damage to it.
struct kn143 final : SpecificCard {
    void Init() override { Attachment("Despair", {.cost = 3, .rarity = Common, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_All_ForAttachment(); }
    void OnCast() override {
        SpecificCard::OnCast();
        SpellDamage(FirstTarget(), 2);
    }
    void OnHealed(Card card, Card, int amount) override {
        if (amount > 0 && Afflicts(card)) SpellDamage(card, 1);
    }
    Card AI_PickBestTarget() override {
        CardList enemies = Where(GetTargets(), [this](Card card) { return !IsMine(card); });
        return enemies.IsEmpty() ? GetTargets().FirstOrNone() : BestTargetForDamage(enemies, 2);
    }
};
