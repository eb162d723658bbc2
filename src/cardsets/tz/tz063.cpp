#include "cardmodel/SpecificCard.h"

// Target weapon or armor becomes an ally with no abilities. Its attack is that of the weapon, or the armor's defense,
// and its health is its durability.
struct tz063 final : SpecificCard {
    void Init() override { Ability("Disarming Personality", {.cost = 2, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override {
        CardList items = GameModel::Items();
        items.Add(GameModel::EnemyItems());
        return Where(items, [this](Card item) {
            return (item->IsWeapon() || item->IsArmor()) && item->CanBeTargetedBy(MyHero(), false);
        });
    }
    void OnCast() override {
        Card item = FirstTarget();
        NewAlly ally{.attackType = item->AttackType, .attack = item->BaseAttack, .health = item->Durability};
        if (item->IsArmor()) {
            ally.attackType = Sword;
            ally.attack = item->Defense;
        } else if (ally.health > 500) {  // a weapon that never wears out
            ally.health = 0;
        }
        item->ResetCard(false, item->OwnerSide);
        GameModel::RemoveItem(item);
        EnterAsPlainAlly(item, ally, "Returned to play with no abilities.");
        item->MakeReadied();
        MoveCastCardToGraveyard();
    }
};
