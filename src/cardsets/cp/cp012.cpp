/*
 * Poisons an ally that meets this card in combat, whether the card attacks or is attacked.
 */
#include "cardmodel/SpecificCard.h"

// Ambush. Allies that fight Black Adder are poisoned.
struct cp012 final : SpecificCard {
    void Init() override {
        Ally("Black Adder", {.cost = 2,
                             .attack = 1,
                             .health = 3,
                             .sub = Wild,
                             .rarity = Common,
                             .use = Neutral,
                             .attackType = Claw,
                             .keywords = Ambush});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        Card foe = FoeOf(parent, attacker, target);
        // The check for an empty foe must come before IsAlly is called on it. Heroes aren't
        // poisoned.
        if (foe && foe->IsAlly() && PassivesOn()) foe->Poison(parent);
    }
};
