#include "cardmodel/SeekCards.h"

// 2VA: Seek a Homunculus ally.
struct tz001 final : SeekAbility {
    void Init() override {
        Ally("Vigilant Wisp", {.cost = 2,
                               .attack = 1,
                               .health = 4,
                               .sub = Homunculus,
                               .rarity = Common,
                               .use = Human,
                               .attackType = Electric,
                               .keywords = Seek,
                               .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    bool IsSought(Card card) const override { return card->IsAlly() && card->IsA(Homunculus); }
};
