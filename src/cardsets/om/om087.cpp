/*
 * A haste ally whose arrival costs its controller all supports in play and a point of shadow
 * energy.
 */
#include "cardmodel/SpecificCard.h"

// Haste. When Lightning Hunter is summoned, destroy all your supports, and your hero loses 1 shadow energy.
struct om087 final : SpecificCard {
    void Init() override {
        Ally("Lightning Hunter", {.cost = 4,
                                  .attack = 3,
                                  .health = 4,
                                  .sub = CardSubTypeEnum::Vorrak,
                                  .rarity = Uncommon,
                                  .use = Vorrak,
                                  .attackType = Claw,
                                  .keywords = Haste});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        // Where builds a separate list, so the loop doesn't walk the item row itself while the
        // damage removes cards from it. IsAbility is what tells supports from the other items.
        for (Card support : Where(GameModel::Items(), [](Card item) { return item->IsAbility(); })) {
            DealDamage(support, 99);
            BlockInput(1);
        }
        MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy - 1);
    }
};
