#include "cardmodel/SpecificCard.h"

// When Yari Plunderer is summoned, if you control no weapon, put a weapon from a graveyard into play with 1
// durability. It gains 1 attack.
struct tz056 final : SpecificCard {
    void Init() override {
        Ally("Yari Plunderer", {.cost = 4, .attack = 3, .health = 5, .sub = Yari, .rarity = Common, .use = Warrior});
    }
    CardList GetTargets() override {
        return InGraveyards([](Card card) { return card->IsWeapon(); });
    }
    int NumberOfTargets() override { return MyWeapon() ? 0 : TargetsIfAny(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        Card weapon = FirstTarget();
        if (!weapon || !PassivesOn()) return;
        CloseGraveyard();
        GameModel::RemoveGraveyard(weapon, true);
        weapon->OwnerSide = MySide();
        GameModel::AddItem(weapon);
        weapon->Durability = 1;
        weapon->UpdateDurability(false);
        weapon->GainBaseAttack(1);
    }
};
