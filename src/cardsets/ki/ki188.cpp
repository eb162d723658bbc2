#include "cardmodel/SpecificCard.h"

// When Kaka Mong is summoned, you may discard a neutral ally from your hand to draw 2 cards.
struct ki188 final : SpecificCard {
    void Init() override {
        Ally("Kaka Mong",
             {.cost = 2, .attack = 2, .health = 3, .rarity = Epic, .use = Shadow, .attackType = Claw, .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsAlly() && card->UsableBy == Neutral; });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        Discard(FirstTarget());
        Draw(2);
    }
};
