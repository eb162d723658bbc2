#include "cardmodel/SpecificCard.h"

// Friendly allies have +2 attack. When a friendly ally takes damage, destroy it.
struct va128 final : SpecificCard {
    Card killed;  // the ally that it is destroying

    void Init() override { Artifact("Shard of Power", {.cost = 3, .rarity = Common, .use = Elemental}); }
    int GetAttackValueChange(Card card) override {
        return IsMyAlly(card) && card->CurHealth != 0 && PassivesOn() ? 2 : 0;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!damagedCard->IsAlly() || !IsMine(damagedCard) || damagedCard == parent || damagedCard == killed) return;
        if (di.DamageType == AttackTypeEnum::HealthReduction || !PassivesOn()) return;
        killed = damagedCard;
        SpellDamage(damagedCard, 99);
        killed = {};
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+2 attack.") : "";
    }
    float AI_ActionScore() override { return 30; }
};
