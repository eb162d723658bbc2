#include "cardmodel/SpecificCard.h"

// When Fervent Reinforcer is summoned, your armor gains +1 defense and +1 durability. It has defender while you have
// armor.
struct ki002 final : SpecificCard {
    void Init() override {
        Ally("Fervent Reinforcer",
             {.cost = 3, .attack = 3, .health = 3, .sub = Scaleforge, .rarity = Common, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !MyArmor() || !PassivesOn()) return;
        MyArmor()->SetDefense(MyArmor()->Defense + 1);
        GainDurability(MyArmor(), 1);
    }
    bool CheckIsDefender(Card check, Card) override { return check == parent && MyArmor() && PassivesOn(); }
};
