#include "cardmodel/SpecificCard.h"

// When Aetherius, Sky Monarch enters play, return all Dragon allies that cost 4 or less to their owners' hands. 0:
// Destroy an ally and deal 3 Fire damage to friendly allies next to Aetherius, or deal 3 Fire damage to a hero.
struct ki028 final : SpecificCard {
    void Init() override {
        Ally("Aetherius, Sky Monarch", {.cost = 5,
                                        .attack = 3,
                                        .health = 6,
                                        .sub = Dragon,
                                        .rarity = Rare,
                                        .use = Shadow,
                                        .attackType = Claw,
                                        .abilityCost = 0,
                                        .abilityTargets = 1,
                                        .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (card != parent || !PassivesOn()) return;
        for (Card ally : AllAllies())
            if (ally->IsA(Dragon) && ally->CastCost <= 4 && CanReturnToOwnersHand(ally, OwnerSideEnum::Unset) &&
                !GameModel::CheckHasSteadfast(ally))
                GameModel::ReturnAllyToHandFromPlay(ally, true);
    }
    CardList GetAbilityTargets() override {
        CardList all = GetTargets_AllAllies();
        all.Add(
            Where({GameModel::GetHero(), GameModel::GetEnemyHero()}, [this](Card hero) { return CanTarget(hero); }));
        return all;
    }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (!target) return;
        if (target->IsHero()) return void(DealDamage(target, 3, Fire));
        CardList singed = Where(GameModel::Allies(), [this](Card ally) { return IsAdjacentTo(ally); });
        DealDamage(target, 99);
        for (Card ally : singed) DealDamage(ally, 3, Fire);
    }
};
