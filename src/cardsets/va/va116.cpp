/*
 * Heals the hero for 4 and then cleanses it, but can be cast only when NeedsCare says so.
 */
#include "cardmodel/SpecificCard.h"

// Heal your hero for 4. Remove its negative effects and enemy attachments.
struct va116 final : SpecificCard {
    void Init() override { Ability("Regeneration", {.cost = 3, .rarity = Common, .use = Vorrak}); }
    bool CanCast() override { return NeedsCare(MyHero()); }
    void OnCast() override {
        Card hero = MyHero();
        MoveToCastPosition();
        hero->Heal(4, hero);
        Cleanse(hero);
        DoNewEffect(healBuff, hero);
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override {
        if (!CanCast()) return -100;
        // At 14 health the score is 100, at 15 it drops to 20.
        return MyHero()->CurHealth < 15 ? 100 : 20;
    }
};
