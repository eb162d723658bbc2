#include "cardmodel/SpecificCard.h"

// When you skip your sacrifice, Sandwing Dustcrawler gains +1 attack and +1 health. It has stealth until your next
// turn when an ally is destroyed.
struct ki034 final : SpecificCard {
    bool hasTriggered = false;

    void Init() override {
        Ally("Sandwing Dustcrawler",
             {.cost = 3, .attack = 3, .health = 4, .sub = Dragon, .rarity = Rare, .use = Shadow, .attackType = Claw});
    }
    void OnSkippedSacrifice() override {
        if (IsMyTurn() && PassivesOn()) Gain(parent, 1, 1);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card->IsAlly() && PassivesOn()) hasTriggered = true;
    }
    bool CheckHasStealth(Card check) override { return check == parent && hasTriggered && PassivesOn(); }
    void OnTurnStart() override { hasTriggered = false; }
};
