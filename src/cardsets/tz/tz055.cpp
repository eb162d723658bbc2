#include "cardmodel/SeekCards.h"

// When Braxnorian Blacksmith is summoned, seek a weapon or armor that costs 3 or less.
struct tz055 final : SeekWhenSummoned {
    void Init() override {
        Ally("Braxnorian Blacksmith",
             {.cost = 3, .attack = 2, .health = 4, .rarity = Common, .use = Warrior, .keywords = Seek});
    }
    bool IsSought(Card card) const override { return (card->IsWeapon() || card->IsArmor()) && card->CastCost < 4; }
};
