/*
 * Trades a friendly ally for healing equal to the health it had when the spell was cast.
 */
#include "cardmodel/SpecificCard.h"

// Destroy a friendly ally. Heal your hero for that ally's health.
struct va122 final : SpecificCard {
    void Init() override { Ability("Conversion", {.cost = 1, .rarity = Common, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return ally->CanBeDamaged(false); });
    }
    void OnCast() override {
        Card ally = FirstTarget();
        // Read before the 99 damage, which would change it.
        const int health = ally->CurHealth;
        MoveToCastPosition();
        DoNewEffect(oldConversion, ally);
        SpellDamage(ally, 99);
        MyHero()->Heal(health, MyHero());
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override {
        const int missing = MyHero()->MaxHealth - MyHero()->CurHealth;
        // Healing beyond what is missing is worth nothing: with 3 missing, allies of 3 and 7
        // health both score 3.
        return Best(GetTargets(), [missing](Card ally) { return std::min(int(ally->CurHealth), missing); });
    }
    float AI_ActionScore() override { return MyHero()->CurHealth < 20 ? 100 : -100; }
};
