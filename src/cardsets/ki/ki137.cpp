#include "cardmodel/SpecificCard.h"

// Ambush. When your hero targets an enemy ally, ready Shadow Mann. 1: Shadow Mann has stealth until your next turn.
struct ki137 final : SpecificCard {
    bool hasVanished = false;

    void Init() override {
        Ally("Shadow Mann", {.cost = 5,
                             .attack = 3,
                             .health = 6,
                             .rarity = Epic,
                             .use = Rogue,
                             .attackType = Bow,
                             .keywords = Ambush,
                             .abilityCost = 1,
                             .unique = true});
    }
    void OnUseAbility() override { hasVanished = true; }
    bool CheckHasStealth(Card check) override { return check == parent && hasVanished; }
    void OnTurnStart() override { hasVanished = false; }
    void OnTargeted(Card targeter, Card target) override {
        if (targeter->IsHero() && target->IsAlly() && !IsMine(target) && PassivesOn()) parent->MakeReadied();
    }
};
