#include "cardmodel/SpecificCard.h"

// When Nautilus, Sea Monarch enters play, return all Dragon allies that cost 5 or less to their owners' hands. 0:
// Destroy a ship and exile its crew, or deal 3 Ice damage to the enemy hero.
struct ki029 final : SpecificCard {
    void Init() override {
        Ally("Nautilus, Sea Monarch", {.cost = 6,
                                       .attack = 4,
                                       .health = 6,
                                       .sub = Dragon,
                                       .rarity = Epic,
                                       .use = Shadow,
                                       .attackType = Claw,
                                       .abilityCost = 0,
                                       .abilityTargets = 1,
                                       .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        for (Card ally : AllAllies())
            if (ally->IsA(Dragon) && ally->CastCost <= 5 && CanReturnToOwnersHand(ally, OwnerSideEnum::Unset) &&
                !GameModel::CheckHasSteadfast(ally))
                GameModel::ReturnAllyToHandFromPlay(ally, true);
    }
    CardList GetAbilityTargets() override {
        CardList all;
        if (Card ship = GameModel::GetShipForSide(TheirSide())) all.Add(ship);
        if (Card ship = MyShip()) all.Add(ship);
        if (CanTarget(GameModel::GetEnemyHero())) all.Add(GameModel::GetEnemyHero());
        return all;
    }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (!target) return;
        if (target->IsHero()) return void(DealDamage(target, 3, Ice));
        for (Card crew : target->Script().Crew()) GameModel::Exile(crew, true, false);
        DealDamage(target, 99);
    }
};
