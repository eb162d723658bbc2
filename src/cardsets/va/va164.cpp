#include "cardmodel/SpecificCard.h"

// Your hero can't attack or defend with a weapon.
//
// Fights ask for this armor by its number: OrvantaCard::CanAttack and GameModel::Attack.
struct va164 final : SpecificCard {
    void Init() override {
        Armor("Armor of Ages", {.cost = 6, .defense = 6, .durability = 3, .rarity = Epic, .use = Warrior | Elemental});
    }
    std::string GetPopupContentForCard(Card check) override {
        return check == MyHero() ? Popup("Can't attack or defend.") : "";
    }
};
