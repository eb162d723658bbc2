/*
 * Shields its owner's hero by answering the attack query; nothing is stored, so gaining or losing
 * a support changes the next answer at once.
 */
#include "cardmodel/SpecificCard.h"

// Protector. Your hero can't be attacked while you have no supports.
struct ki069 final : SpecificCard {
    void Init() override {
        Ally("The Alchemist's Toy #008", {.cost = 4,
                                          .attack = 2,
                                          .health = 6,
                                          .sub = Aldmor,
                                          .rarity = Rare,
                                          .use = Warrior | Priest,
                                          .attackType = Claw,
                                          .keywords = Protector,
                                          .unique = true});
    }
    bool CanBeAttacked(Card check) override {
        // True means attackable. Cards other than the owner's hero pass at the first test, and the
        // hero is refused just when there is no support and passives are on.
        return check != MyHero() || Any(MyItems(), [](Card card) { return card->IsSupport(); }) || !PassivesOn();
    }
};
