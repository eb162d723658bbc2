#include "cardmodel/SpecificCard.h"

// When your hero attacks, exile the active location. When a location is exiled, Voidhammer gains 1 attack and 1
// durability.
struct tz173 final : SpecificCard {
    void Init() override {
        Weapon("Voidhammer", {.cost = 5, .attack = 1, .durability = 4, .rarity = Epic, .use = Neutral});
    }
    void OnAttackBy(Card attacker, Card) override {
        Card location = GameModel::GetActiveLocation();
        if (location && attacker == MyHero() && PassivesOn()) GameModel::Exile(location, true, false);
    }
    void OnCardExiled(Card card) override {
        if (!card->IsLocation() || !parent->CanGainBonus || !PassivesOn()) return;
        parent->GainBaseAttack(1);
        GainDurability(parent, 1);
    }
};
