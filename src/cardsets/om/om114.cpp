#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack. When it kills an enemy ally, draw a card and it gains +1 attack.
struct om114 final : SpecificCard {
    CardList killed;

    void Init() override { Attachment("Bloodthirsty", {.cost = 3, .rarity = Rare, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnTurnStart() override { killed.Clear(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        Card bearer = parent->AttachedTo;
        if (IsFatal(di, bearer, damagedCard) && damagedCard->OwnerSide != bearer->OwnerSide) killed.Add(damagedCard);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (!killed.Contains(card)) return;
        killed.Remove(card);
        Draw();
        parent->AttachedTo->GainBaseAttack(1);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
