#include "cardmodel/SpecificCard.h"

// When Nimble Scrutineer is summoned, an item from any graveyard becomes one of your resources. It has ambush while
// you have armor.
struct ki004 final : SpecificCard {
    void Init() override {
        Ally("Nimble Scrutineer",
             {.cost = 4, .attack = 2, .health = 6, .sub = Scaleforge, .rarity = Common, .use = Human});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return InGraveyards([](Card card) { return card->IsItem(); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (FirstTarget()) DigUpResource(FirstTarget());
    }
    bool CheckHasAmbush(Card check) override { return check == parent && MyArmor() && PassivesOn(); }
};
