/*
 * Forces one attack on being summoned, provided that a target exists and both the attacker and the
 * defender allow it.
 */
#include "cardmodel/SpecificCard.h"

// When Riphide is summoned, it attacks the enemy ally with the lowest health.
struct kn120 final : SpecificCard {
    void Init() override {
        Ally("Riphide", {.cost = 7,
                         .attack = 5,
                         .health = 6,
                         .sub = CardSubTypeEnum::Vorrak,
                         .rarity = Rare,
                         .use = Vorrak,
                         .attackType = Claw,
                         .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        Card prey = Weakest(TheirAllies());
        if (!prey || !parent->CanAttack(false) || !prey->CanBeAttackedBy(parent, false)) return;
        GameData& data = GameModel::Data();
        // Saved and put back around the attack, so that the forced attack leaves the flag as it
        // was: false before means false after, whatever Attack does to it.
        const bool usedShadowEnergy = data.UsedShadowEnergy;
        GameModel::Attack(parent, prey, false);
        data.UsedShadowEnergy = usedShadowEnergy;
    }
};
