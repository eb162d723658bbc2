#include "cardsets/ki/Families.h"

// When Astute Armorsmith is summoned, if you have no armor, a card from any graveyard becomes your armor with 2
// defense and 2 durability.
struct ki003 final : GearMaker {
    void Init() override {
        Ally("Astute Armorsmith",
             {.cost = 3, .attack = 2, .health = 5, .sub = Scaleforge, .rarity = Common, .use = Human});
    }
    int NumberOfTargets() override { return MyHero() && !MyArmor() ? TargetsIfAny() : 0; }
    CardList GetTargets() override {
        return InGraveyards([](Card card) { return card->IsAlly() || card->IsAbility() || card->IsItem(); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        Card armor = FirstTarget();
        if (!armor) return;
        CloseGraveyard();
        GameModel::RemoveGraveyard(armor, true);
        BecomeGear(armor, CardSubTypeEnum::Armor, 2, "Lost all abilities and became an armor.");
        GameModel::AddItem(armor);
        armor->SetDefense(2);
        armor->UpdateDurability(false);
    }
};
