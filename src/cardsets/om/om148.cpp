#include "cardmodel/SpecificCard.h"

// When you play Spectral Sabre, you may destroy an attachment. If you do, put Spectral Sabre into its owner's
// graveyard.
struct om148 final : SpecificCard {
    void Init() override {
        Weapon("Spectral Sabre",
               {.cost = 4, .attack = 2, .durability = 2, .rarity = Uncommon, .use = Warrior | Vorrak});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_AllAttachments(); }
    void OnCast() override {
        if (!FirstTarget()) return GameModel::AddItem(parent);
        Destroy(FirstTarget());
        MoveCastCardToGraveyard();
    }
};
