#include "cardmodel/SpecificCard.h"

// Friendly Outlaw allies have ambush. Friendly allies with ambush have +1 attack. These also work while Drexel
// Blackthorn is in a crew.
struct ki107 final : SpecificCard {
    void Init() override {
        Ally("Drexel Blackthorn",
             {.cost = 4, .attack = 5, .health = 3, .sub = Outlaw, .rarity = Uncommon, .use = Rogue, .unique = true});
    }
    bool CheckHasAmbush(Card check) override { return CrewCheckHasAmbush(check) && PassivesOn(); }
    bool CrewCheckHasAmbush(Card check) override { return IsMyAlly(check) && check->IsA(Outlaw); }
    int GetAttackValueChange(Card card) override { return PassivesOn() ? CrewAttackValueChange(card) : 0; }
    int CrewAttackValueChange(Card card) override { return IsMyAlly(card) && GameModel::CheckHasAmbush(card) ? 1 : 0; }
};
