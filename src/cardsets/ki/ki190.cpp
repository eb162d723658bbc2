#include "cardmodel/SpecificCard.h"

// Altitude. When Nightmare, Sea Spectre deals combat damage, that card's controller discards a random card. When she
// is destroyed, your hero gains +2 health.
struct ki190 final : SpecificCard {
    void Init() override {
        Ally(
            "Nightmare, Sea Spectre",
            {.cost = 3, .attack = 2, .health = 4, .rarity = Epic, .use = Shadow, .keywords = Altitude, .unique = true});
    }
    void OnAfterDamage(Card card, DamageInfo& di) override {
        const bool isHaunted =
            di.Damage > 0 && di.Source == parent && di.IsCombatDamage && (card->IsHero() || card->IsAlly());
        if (isHaunted && PassivesOn()) DiscardAtRandom(card->OwnerSide);
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        Card hero = GameModel::GetHero(beforeDestroyedOwnerSide);
        if (card == parent && hero && PassivesOn()) hero->GainHealth(2, parent);
    }
};
