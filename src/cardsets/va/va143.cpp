/*
 * Empties the shadow energy of both heroes and damages them, the caster's own hero first.
 */
#include "cardmodel/SpecificCard.h"

// Both heroes lose all shadow energy and take 2 damage.
struct va143 final : SpecificCard {
    void Init() override { Ability("Shadowspawn", {.cost = 4, .rarity = Common, .use = Shadow}); }
    void OnCast() override {
        UpdateHand(false);
        for (Card hero : {MyHero(), TheirHero()}) {
            hero->SetShadowEnergy(0);
            SpellDamage(hero, 2);
        }
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override {
        Card mine = MyHero(), theirs = TheirHero();
        // The terms add up: at 4 health against 3, with no energy bonus, the score is 20 - 100 -
        // 100 + 100 = -80.
        float score = theirs->CurHealth < mine->CurHealth ? 20 : 0;
        if (mine->CurHealth < 10) score -= 100;
        if (mine->CurHealth < 5) score -= 100;
        if (theirs->CurHealth < 5) score += 100;
        if (mine->ShadowEnergy <= 1 && theirs->ShadowEnergy >= 3) score += 50;
        return score;
    }
};
