/*
 * Stores durability gained from destroyed traps and spends it to bring a trap back from the
 * graveyard as a weapon. The same trap card is reused: it is removed from the graveyard, changed,
 * and only then added to the items.
 */
#include "cardsets/ki/Families.h"

// When one of your traps is destroyed, Trapper's Toolkit gains +1 durability. 2D: A trap from your graveyard becomes a
// weapon with 3 attack and 1 durability.
struct ki086 final : GearMaker {
    void Init() override {
        Artifact("Trapper's Toolkit",
                 {.cost = 1, .durability = 1, .rarity = Common, .use = Hunter, .abilityCost = 2, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        // Uses the side that owned the trap before its destruction, not its present owner.
        const bool wasMine = beforeDestroyedOwnerSide == MySide();
        if (IsTrap(card) && wasMine && PassivesOn()) GainDurability(parent, 1);
    }
    CardList GetAbilityTargets() override { return Where(GameModel::Graveyard(), IsTrap); }
    // Requires the 2 durability that OnUseAbility spends, so a copy still at its starting 1 must
    // gain a point first.
    bool CanUseAbility() override { return parent->Durability > 1 && !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        Card trap = FirstTarget();
        if (!trap) return;
        CloseGraveyard();
        GameModel::RemoveGraveyard(trap, true);
        BecomeWeapon(trap, Bow, 3, 1, "Returned to play as a weapon with no abilities.");
        GameModel::AddItem(trap);
        trap->RefreshDisplay();
        for (int i = 0; i < 2; ++i) LoseDurability();
    }

private:
    static bool IsTrap(Card card) { return card->IsItem() && card->IsA(CardSubTypeEnum::Trap); }
};
