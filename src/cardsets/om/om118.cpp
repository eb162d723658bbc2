#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack for each card attached to it. When it is destroyed, deal 1 damage to its
// killer or, if it has none, to the hero whose turn it is.
struct om118 final : SpecificCard {
    Card killer;

    void Init() override { Attachment("Flesh Infusion", {.cost = 2, .rarity = Common, .use = Shadow, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? card->AttachedCardsCount() : 0; }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!IsMyHost(damagedCard) || di.Damage < damagedCard->CurHealth) return;
        // An item would not survive being blamed.
        killer = di.Source && (di.Source->IsHero() || di.Source->IsAlly()) ? di.Source : Card();
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (IsMyHost(card)) SpellDamage(killer ? killer : GameModel::GetHero(), 1);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
