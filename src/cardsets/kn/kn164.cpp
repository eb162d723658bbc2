/*
 * Armor whose ability moves a cheap weapon from the graveyard into play and spends one of the
 * armor's own durability.
 */
#include "cardmodel/SpecificCard.h"

// 1D: Put a weapon that costs 4 or less from your graveyard into play with 2 durability.
struct kn164 final : SpecificCard {
    void Init() override {
        Armor("Helm of Saymeht", {.cost = 4,
                                  .defense = 1,
                                  .durability = 3,
                                  .rarity = Common,
                                  .use = Neutral,
                                  .abilityCost = 1,
                                  .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(), [this](Card card) {
            // The limit includes 4 itself: a weapon costing 4 is offered, one costing 5 is not.
            return card->IsWeapon() && card->CastCost <= 4 && CanTarget(card) && card->CanCast();
        });
    }
    void OnUseAbility() override {
        Card weapon = FirstTarget();
        CloseGraveyard();
        GameModel::RemoveGraveyard(weapon, true);
        GameModel::AddItem(weapon);
        // An absolute value, not a bonus: a weapon made with 4 durability comes back with 2, and
        // so does one made with 1.
        weapon->Durability = 2;
        weapon->UpdateDurability(false);
        LoseDurability();
    }
};
