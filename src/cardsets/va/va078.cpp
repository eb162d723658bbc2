/*
 * Hits both heroes and every ally in play, friend and foe, with the same damage.
 */
#include "cardmodel/SpecificCard.h"

// Deal 5 Fire damage to all heroes and allies.
struct va078 final : SpecificCard {
    void Init() override { Ability("Supernova", {.cost = 5, .rarity = Uncommon, .use = Mage}); }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(OldSupernovaMage, {});
        // The list is filled before any damage, so allies that die along the way don't disturb the
        // loop.
        CardList struck{MyHero(), TheirHero()};
        struck.Add(MyAllies());
        struck.Add(TheirAllies());
        for (Card card : struck) SpellDamage(card, 5, Fire);
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override {
        auto worth = [](Card ally) { return (ally->CurHealth < 5 ? 4 : int(ally->CurHealth)) * ally->CastCost; };
        int score = 0;
        for (Card ally : TheirAllies()) score += worth(ally);
        // An enemy costing 3 with 2 health adds 12; a friendly ally costing 2 with 6 health that
        // can attack takes off 112. The sum of -100 is then divided by the cost: -20 at cost 5.
        for (Card ally : MyAllies()) score -= worth(ally) + (ally->CanAttack() ? 100 : 0);
        if (TheirHero()->CurHealth <= 5) score += 100;
        if (MyHero()->CurHealth <= 5) score -= 200;
        return score / float(parent->CastCost);
    }
};
