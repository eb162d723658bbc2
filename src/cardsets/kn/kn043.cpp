#include "cardmodel/SpecificCard.h"

// When Cryptspawn Tormentor is destroyed outside combat, if 2 or more Undead are in your graveyard, return it to its
// owner's hand.
struct kn043 final : SpecificCard {
    bool isDoomed = false, fellInCombat = false;  // the first deadly damage decides
    bool returnToHand = false;

    void Init() override {
        Ally("Cryptspawn Tormentor",
             {.cost = 3, .attack = 3, .health = 4, .sub = Undead, .rarity = Common, .use = Shadow, .attackType = Ice});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (damagedCard != parent || di.Damage < parent->CurHealth || !PassivesOn()) return;
        if (!std::exchange(isDoomed, true)) fellInCombat = di.IsCombatDamage;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && !fellInCombat && MyGraveyard(Undead).Count() > 1 && PassivesOn())
            returnToHand = GameModel::CheckCanReturnToHandFromGraveyard(parent);
    }
    void OnEnterGraveyard(Card card) override {
        if (card == parent && returnToHand && GameModel::GraveyardContains(parent)) ReturnToHand(parent);
    }
};
