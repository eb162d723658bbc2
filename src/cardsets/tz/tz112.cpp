#include "cardmodel/SpecificCard.h"

// Steadfast. When Stardust Transfuser is summoned, another target ally gains 1 attack and 1 health, and Stardust
// Transfuser loses 1 attack.
struct tz112 final : SpecificCard {
    void Init() override {
        Ally("Stardust Transfuser",
             {.cost = 2, .attack = 2, .health = 3, .rarity = Common, .use = Elemental, .attackType = Claw});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && PassivesOn(); }
    CardList GetTargets() override {
        return TargetableAllies([this](Card ally) { return ally != parent; });
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        Gain(FirstTarget(), 1, 1);
        parent->GainBaseAttack(-1);
    }
};
