#include "cardmodel/SeekCards.h"

// 1VA: Seek an ally that costs no more than Unstable Gateway's durability. It gains 1 durability. At the end of your
// turn, destroy Unstable Gateway if it has 4 or more.
struct tz160 final : SeekAbility {
    void Init() override {
        Artifact("Unstable Gateway",
                 {.cost = 3, .durability = 2, .rarity = Uncommon, .use = Neutral, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    bool IsSought(Card card) const override { return card->IsAlly() && card->CastCost <= parent->Durability; }
    void OnUseAbility() override {
        if (SeekInTwoParts()) GainDurability(parent, 1);
    }
    void OnTurnEnd() override {
        if (parent->Durability > 3 && PassivesOn()) Destroy(parent);
    }
};
