#include "cardmodel/SpecificCard.h"

// Rampaging Yeti can't be frozen. It has haste while an ally is frozen. When it deals combat damage to a frozen ally,
// destroy that ally and your weapon loses 1 durability.
struct ki040 final : SpecificCard {
    void Init() override {
        Ally("Rampaging Yeti", {.cost = 4,
                                .attack = 3,
                                .health = 4,
                                .sub = Homunculus,
                                .rarity = Uncommon,
                                .use = Shadow,
                                .attackType = Ice});
    }
    bool CanBeFrozen() override { return !PassivesOn(); }
    bool CheckHasHaste(Card card) override {
        return card == parent && Any(AllAllies(), [](Card ally) { return ally->CurHealth > 0 && ally->IsFrozen(); }) &&
               PassivesOn();
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        const bool isShattered = di.Damage != 0 && di.Source == parent && di.IsCombatDamage;
        if (!isShattered || card == parent || !card->IsAlly() || !card->IsFrozen() || !PassivesOn()) return;
        DealDamage(card, 99);
        if (Card weapon = MyWeapon()) weapon->DecreaseDurability(false, false);
    }
};
