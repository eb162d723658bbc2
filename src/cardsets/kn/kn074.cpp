/*
 * Pays for cards with a resource, while its upkeep is settled through the sustain hook.
 */
#include "cardmodel/SpecificCard.h"

// Sustain: 1 shadow energy. 0VA: Draw 3 cards. Destroy one of your resources.
struct kn074 final : SpecificCard {
    void Init() override {
        Artifact("Amulet of Conjuring",
                 {.cost = 4, .rarity = Common, .use = Mage, .keywords = Sustain, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override { return !GameModel::IsHandFull(GameModel::CurSide()); }
    void OnUseAbility() override {
        Draw(3);
        DestroyResource(MySide());
    }
    // True without any payment for other cards and while passives are off; otherwise the result of
    // the payment decides.
    bool PaySustainCost(Card card) override { return card != parent || !PassivesOn() || PaysEnergyOrDies(card); }
};
