#include "cardmodel/SpecificCard.h"

// When you skip your sacrifice, Sandwing Den gains +1 durability. 2D: Draw a card. Dragon allies have stealth until
// your next turn, unless your hero is a Vorrak.
struct ki141 final : SpecificCard {
    bool isActive = false;

    void Init() override {
        Artifact("Sandwing Den", {.cost = 1, .durability = 1, .rarity = Uncommon, .use = Shadow, .abilityCost = 2});
        parent->UsesDurability = true;
    }
    void OnSkippedSacrifice() override {
        if (IsMyTurn() && PassivesOn()) GainDurability(parent, 1);
    }
    bool CanUseAbility() override { return parent->Durability > 1; }
    void OnUseAbility() override {
        isActive = true;
        Draw();
        for (int i = 0; i < 2; ++i) LoseDurability();
    }
    bool CheckHasStealth(Card check) override {
        return isActive && check->IsAlly() && check->IsA(Dragon) && !Has(MyHero()->UsableBy, Vorrak);
    }
    void OnTurnStart() override { isActive = false; }
};
