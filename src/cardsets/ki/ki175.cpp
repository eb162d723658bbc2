#include "cardsets/ki/Families.h"

// Altitude. An ally that survives combat damage from Velocirider is destroyed. 0: Velocirider gains altitude. Use only
// without altitude.
struct ki175 final : Flyer {
    void Init() override {
        Ally("Velocirider", {.cost = 5,
                             .attack = 5,
                             .health = 4,
                             .sub = WyvernRider,
                             .rarity = Common,
                             .use = Neutral,
                             .keywords = Altitude,
                             .abilityCost = 0});
        parent->DisplayKeywords = Altitude;
    }
    void OnAfterDamage(Card card, DamageInfo& di) override {
        const bool isStruck = di.Source == parent && di.IsCombatDamage && card->IsAlly() && card->CurHealth > 0;
        if (isStruck && PassivesOn()) Destroy(card);
    }
    void OnUseAbility() override { parent->SetKeywordAbility(Altitude); }
};
