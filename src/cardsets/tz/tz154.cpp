#include "cardmodel/SpecificCard.h"

// When a player seeks during your opponent's turn, your opponent discards a random card. 0VA: Darklight Observer
// awakens. Then it gains 1 attack and 1 health instead when a player seeks.
struct tz154 final : SpecificCard {
    void Init() override {
        Artifact("Darklight Observer",
                 {.cost = 3, .rarity = Common, .use = Neutral, .keywords = Seek, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Awakens;
    }
    void OnSeek(Card) override {
        if (!PassivesOn()) return;
        if (!parent->IsItem())
            Gain(parent, 1, 1);
        else if (!IsMyTurn())
            DiscardAtRandom(TheirSide());
    }
    bool CanUseAbility() override { return parent->IsItem(); }
    void OnUseAbility() override { GameModel::Awaken(parent); }
};
