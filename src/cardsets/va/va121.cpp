/*
 * Kills the chosen friendly ally first, then the enemy allies, and last hits its own hero for 5,
 * all by spell damage.
 */
#include "cardmodel/SpecificCard.h"

// Destroy a friendly ally. Destroy all enemy allies. Your hero takes 5 damage.
struct va121 final : SpecificCard {
    void Init() override {
        Ability("Energy Discharge", {.cost = 5, .rarity = Uncommon, .use = Elemental, .targets = 1});
    }
    CardList GetTargets() override {
        // The sacrifice is made by damage, so an ally that can't be damaged is no valid target.
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return ally->CanBeDamaged(false); });
    }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(MySide() == OwnerSideEnum::Player ? oldEnergyDischargePlayer : oldEnergyDischargeOpponent, {});
        SpellDamage(FirstTarget(), 99);
        for (Card ally : CardList(TheirAllies())) SpellDamage(ally, 99);
        SpellDamage(MyHero(), 5);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override {
        // Negated to give up the weakest: a sum of 3 scores -3 and beats -9.
        return Best(GetTargets(), [](Card ally) { return -(ally->Attack + ally->CurHealth); });
    }
    float AI_ActionScore() override {
        // At 5 health or less the spell's own damage could be fatal.
        if (MyHero()->CurHealth < 6) return -1000;
        if (TheirAllies().IsEmpty()) return -800;
        int health = 0;
        for (Card ally : TheirAllies()) health += ally->CurHealth;
        return health / 5.0f - 25;
    }
};
