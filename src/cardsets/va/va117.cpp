/*
 * A support that raises friendly attack and shields the hero by answering queries, limited by
 * OncePerSide.
 */
#include "cardmodel/SpecificCard.h"

// Duration 1. Friendly allies have +2 attack. Damage to your hero is reduced by 2.
struct va117 final : SpecificCard {
    void Init() override { Support("Full Moon", {.cost = 4, .rarity = Uncommon, .use = Vorrak}); }
    bool CanCast() override { return OncePerSide(); }
    int GetDuration() override { return 1; }
    // The first call ends it; no turns are counted.
    void OnTurnStart() override { Destroy(parent); }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) ? 2 : 0; }
    // Source, amount and damage type are ignored, so the hero gets the same 2 off whatever hits
    // it.
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return check == MyHero() ? 2 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        if (GetAttackValueChange(check)) return Popup("+2 attack.");
        return check == MyHero() ? Popup("Damage to your hero is reduced by 2.") : "";
    }
    float AI_ActionScore() override { return AI_ActionScoreAttackBonus(); }
};
