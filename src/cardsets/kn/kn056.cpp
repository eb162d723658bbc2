#include "cardmodel/SpecificCard.h"

// When Falseblood Cultist is summoned, discard a card. If you do, draw 2 cards.
struct kn056 final : SpecificCard {
    void Init() override {
        Ally("Falseblood Cultist", {.cost = 4, .attack = 2, .health = 3, .sub = Undead, .rarity = Rare, .use = Shadow});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [this](Card card) { return card != parent; });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        Discard(FirstTarget());
        Draw(2);
    }
};
