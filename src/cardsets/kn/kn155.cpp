#include "cardmodel/SpecificCard.h"

// Deal damage equal to the number of your allies to all enemies. Draw a card.
struct kn155 final : SpecificCard {
    void Init() override { Ability("Overwhelm", {.cost = 5, .rarity = Common, .use = Neutral}); }
    void OnCast() override {
        MoveToCastPosition();
        const int strength = MyAllies().Count();
        SpellDamage(TheirHero(), strength, AttackTypeEnum::None);
        for (Card enemy : CardList(TheirAllies())) SpellDamage(enemy, strength, AttackTypeEnum::None);
        Draw();
        MoveCastCardToGraveyard();
    }
};
