/*
 * Answers the exhaustion query after an attack and offers an ability with two outcomes. The
 * ability's target decides between them: a ship loses durability, while the card itself, or no
 * target, leads to TakeOff. Being in flight removes the card from its own target list, so with no
 * ship in play the ability can't be used.
 */
#include "cardsets/ki/Families.h"

// Ambush, altitude. Once each turn, Skyborne Patrol isn't exhausted when it attacks a card with altitude. 0: A ship
// loses 2 durability, or Skyborne Patrol gains altitude and is exhausted.
struct ki057 final : Flyer {
    bool attackedThisTurn = false;

    void Init() override {
        Ally("Skyborne Patrol", {.cost = 2,
                                 .attack = 2,
                                 .health = 1,
                                 .sub = WyvernRider,
                                 .rarity = Common,
                                 .use = Neutral,
                                 .keywords = Ambush | Altitude,
                                 .abilityCost = 0});
        parent->DisplayKeywords = Ambush | Altitude;
    }
    bool CheckShouldExhaustAfterAttack(Card check) override {
        Card target = GameModel::Data().Target;
        const bool isAirFight = check == parent && target && target->HasKeywordAbility(Altitude);
        // The exchange returns the old flag and sets it, so the first air fight of a turn yields
        // false (stay ready) and the second yields true. Other attacks short-circuit before it and
        // don't spend the flag.
        return !isAirFight || !PassivesOn() || std::exchange(attackedThisTurn, true);
    }
    void OnTurnEnd() override { attackedThisTurn = false; }
    CardList GetAbilityTargets() override {
        CardList all = Ships();
        if (!IsFlying()) all.Add(parent);
        return all;
    }
    // The bool becomes 1 or 0. Without ships nothing is chosen, and OnUseAbility treats the
    // missing target as taking off.
    int NumberOfAbilityTargets() override { return !Ships().IsEmpty(); }
    bool CanUseAbility() override { return !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (!target || target == parent) return TakeOff();
        for (int i = 0; i < 2; ++i) target->DecreaseDurability(false, false);
    }

private:
    CardList Ships() const {
        return Where({GameModel::GetShipForSide(TheirSide()), MyShip()}, [](Card ship) { return bool(ship); });
    }
};
