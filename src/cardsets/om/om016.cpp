#include "cardmodel/SpecificCard.h"

// When Rotling is summoned, exile an ally from a graveyard. Rotling gains +1 attack.
struct om016 final : SpecificCard {
    void Init() override {
        Ally("Rotling", {.cost = 1,
                         .attack = 1,
                         .health = 2,
                         .sub = Homunculus,
                         .rarity = Common,
                         .use = Shadow,
                         .attackType = Claw});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return InGraveyards([](Card card) { return card->IsAlly(); });
    }
    void OnCast() override {
        if (Card dead = FirstTarget()) {
            CloseGraveyard();
            GameModel::ExileFromGraveyard(dead);
            parent->GainBaseAttack(1);
        }
        GameModel::AddAlly(parent, true);
    }
};
