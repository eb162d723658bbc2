#include "cardsets/ki/Families.h"

// When Gandrid the Reforger is cast, if you have armor but no weapon, your armor becomes a weapon with attack equal to
// its defense.
struct ki007 final : GearMaker {
    void Init() override {
        Ally("Gandrid the Reforger",
             {.cost = 6, .attack = 4, .health = 7, .sub = Scaleforge, .rarity = Rare, .use = Human, .unique = true});
    }
    void OnCast() override {
        if (Card armor = MyArmor(); armor && !MyWeapon() && PassivesOn()) {
            BecomeWeapon(armor, Sword, armor->Defense, armor->Durability, "Lost all abilities and became a weapon.");
            armor->RefreshDisplay();
        }
        SpecificCard::OnCast();
    }
};
