#include "cardmodel/SpecificCard.h"

// When Child of Aldmor is summoned, both heroes gain 1 shadow energy. 0VA: Shuffle Child of Aldmor into its owner's
// deck.
struct tz036 final : SpecificCard {
    void Init() override {
        Ally("Child of Aldmor",
             {.cost = 1, .attack = 1, .health = 1, .sub = Aldmor, .rarity = Common, .use = Neutral, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        for (Card hero : {MyHero(), TheirHero()}) hero->SetShadowEnergy(hero->ShadowEnergy + 1);
    }
    bool CanUseAbility() override {
        return !GameModel::IsSimulating();
    }  // the computer opponent would see nothing in it
    void OnUseAbility() override { ShuffleAllyIntoItsOwnersDeck(parent); }
};
