/*
 * Makes the owner's hero a defender that can't attack; both answers depend on PassivesOn, so when
 * the passives are off the ban and the defence lapse together.
 */
#include "cardmodel/SpecificCard.h"

// Your hero has defender, but can't attack.
struct va191 final : SpecificCard {
    void Init() override {
        Weapon("Wooden Staff", {.cost = 3, .attack = 1, .durability = 6, .rarity = Uncommon, .use = Mage | Priest});
    }
    bool CanAttack(Card check) override { return check != MyHero() || !PassivesOn(); }
    bool CheckIsDefender(Card checkCard, Card) override { return checkCard == MyHero() && PassivesOn(); }
    std::string GetPopupContentForCard(Card check) override {
        return check == MyHero() && PassivesOn() ? Popup("Defender but can't attack.") : "";
    }
};
