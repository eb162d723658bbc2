#include "cardmodel/SpecificCard.h"

// When Wisened Ironmelter is summoned, you may discard an item from your hand to draw 2 cards. Combat damage to it is
// reduced by 1 while you have armor.
struct ki001 final : SpecificCard {
    void Init() override {
        Ally("Wisened Ironmelter",
             {.cost = 2, .attack = 2, .health = 3, .sub = Scaleforge, .rarity = Uncommon, .use = Human});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Hand(), [](Card card) { return card->IsItem(); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        Discard(FirstTarget());
        Draw(2);
    }
    int GetDamageReduction(Card check, int, Card, bool isCombatDamage, AttackTypeEnum, bool) override {
        return check == parent && isCombatDamage && MyArmor() && PassivesOn() ? 1 : 0;
    }
};
