#include "cardmodel/SpecificCard.h"

// While 3 or more are in the crew, the enemy hero can't be healed. When The Wraith's Wake leaves play, exile its crew.
// 1D: An ally from any graveyard joins the crew.
struct ki192 final : SpecificCard {
    void Init() override {
        Ship("The Wraith's Wake",
             {.cost = 1, .durability = 4, .rarity = Uncommon, .use = Neutral, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card card) { return card->IsAlly() && card->CanCast(); });
    }
    void OnUseAbility() override {
        Card ghost = FirstTarget();
        if (!ghost) return;
        CloseGraveyard();
        GameModel::RemoveGraveyard(ghost, true);
        ghost->OwnerSide = MySide();
        AllyJoinsCrew(ghost);
        LoseDurability();
    }
    void OnBeforeReset() override {
        if (!PassivesOn()) return;
        for (Card crew : Crew()) GameModel::Exile(crew, true, false);
    }
    int GetHealingReduced(Card check, int amount) override {
        return check == TheirHero() && CrewSize() >= 3 && PassivesOn() ? 0 : amount;
    }
};
