#include "cardsets/ki/Families.h"

// Altitude. An enemy that survives combat damage from Sky Knight is disabled for a turn. 0: Sky Knight gains altitude.
// Use only without altitude.
struct ki060 final : Flyer {
    void Init() override {
        Ally("Sky Knight", {.cost = 5,
                            .attack = 4,
                            .health = 4,
                            .sub = WyvernRider,
                            .rarity = Epic,
                            .use = Neutral,
                            .keywords = Altitude,
                            .abilityCost = 0});
        parent->DisplayKeywords = Altitude;
    }
    void OnAfterDamage(Card card, DamageInfo& di) override {
        const bool isStunned = di.Source == parent && di.IsCombatDamage && card->CurHealth > 0 && !IsMine(card);
        if (isStunned && (card->IsHero() || card->IsAlly()) && PassivesOn()) card->Disable(1);
    }
    void OnUseAbility() override { parent->SetKeywordAbility(Altitude); }
};
