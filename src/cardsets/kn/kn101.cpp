/*
 * Summons an ally and strengthens one weapon or armor that is able to gain bonuses.
 */
#include "cardmodel/SpecificCard.h"

// When Skilled Ironmonger is summoned, a weapon or armor gains +1 durability.
struct kn101 final : SpecificCard {
    void Init() override {
        Ally("Skilled Ironmonger", {.cost = 2, .attack = 2, .health = 3, .rarity = Common, .use = Rogue});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GetTargets_AllItems(),
                     [](Card item) { return item->CanGainBonus && (item->IsWeapon() || item->IsArmor()); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        // The target is optional: without one, the ally still enters play and the durability gain
        // is skipped.
        if (FirstTarget()) GainDurability(FirstTarget(), 1);
    }
};
