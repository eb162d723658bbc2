#include "cardmodel/SpecificCard.h"

// When an attachment is played, deal 1 Arcane damage to the enemy hero.
struct om066 final : SpecificCard {
    void Init() override { Artifact("Incense of Atonement", {.cost = 2, .rarity = Common, .use = Priest}); }
    void OnCardCast(Card card) override {
        if (card->IsAttachment() && card->AttachedTo && PassivesOn()) SpellDamage(TheirHero(), 1, Arcane);
    }
};
