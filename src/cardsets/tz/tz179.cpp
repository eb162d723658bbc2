#include "cardmodel/SpecificCard.h"

// Your hero has ambush. When you play a card that you don't own, Thief's Stilleto gains 1 durability. 1D: It gains 1
// attack.
struct tz179 final : SpecificCard {
    void Init() override {
        Weapon("Thief's Stilleto", {.cost = 4,
                                    .attack = 1,
                                    .durability = 4,
                                    .rarity = Rare,
                                    .use = Rogue,
                                    .keywords = Ambush,
                                    .abilityCost = 1});
        parent->UsesDurability = true;
    }
    void OnCardCast(Card card) override {
        if (IsMyTurn() && card->OriginalOwner != MySide() && PassivesOn()) GainDurability(parent, 1);
    }
    void OnUseAbility() override {
        parent->GainBaseAttack(1);
        LoseDurability();
    }
    bool CheckHasAmbush(Card check) override { return check == MyHero() && PassivesOn(); }
};
