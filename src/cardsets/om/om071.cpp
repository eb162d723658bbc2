#include "cardmodel/SpecificCard.h"

// Night Owl has stealth while your opponent has at least as many allies as you. When Night Owl is destroyed, draw a
// card.
struct om071 final : SpecificCard {
    void Init() override { Ally("Night Owl", {.cost = 3, .attack = 3, .health = 2, .rarity = Common, .use = Rogue}); }
    bool CheckHasStealth(Card check) override { return check == parent && TheirAllies().Count() >= MyAllies().Count(); }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && PassivesOn()) Draw();
    }
};
