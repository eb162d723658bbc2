#include "cardmodel/SeekCards.h"

// Your allies that cost 2 or less have haste. Newly summoned allies that aren't Twilight Tribe have meek. 2VA: Seek a
// Twilight Tribe ally.
struct tz008 final : SeekAbility {
    void Init() override {
        Ally("Twilight Luminary", {.cost = 4,
                                   .attack = 2,
                                   .health = 6,
                                   .sub = TwilightTribe,
                                   .rarity = Uncommon,
                                   .use = Human,
                                   .keywords = Seek,
                                   .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    bool IsSought(Card card) const override { return card->IsAlly() && card->IsA(TwilightTribe); }
    bool CheckHasHaste(Card card) override { return IsMyAlly(card) && card->CastCost < 3 && PassivesOn(); }
    bool CheckHasMeek(Card card) override {
        return card->IsAlly() && card->JustSummoned && !card->IsA(TwilightTribe) && PassivesOn();
    }
};
