#include "cardmodel/SpecificCard.h"

// Sword and claw damage to your hero and friendly allies is reduced by 1.
struct ki186 final : SpecificCard {
    void Init() override {
        Armor("Blunting Splint", {.cost = 4, .defense = 1, .durability = 3, .rarity = Rare, .use = Neutral});
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return (type == Sword || type == Claw) && IsMine(check) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMine(check) && (check->IsHero() || check->IsAlly()) && PassivesOn()
                   ? Popup("Takes 1 less damage from sword or claw attacks")
                   : "";
    }
};
