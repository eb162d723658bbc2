#include "cardmodel/SpecificCard.h"

// 4VA: Put an ally from your graveyard into play.
struct va016 final : SpecificCard {
    void Init() override {
        Hero("Gravebone", {.health = 26, .use = Shadow | Mage, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(), [](Card card) { return card->IsAlly() && card->CanCast(); });
    }
    void OnUseAbility() override {
        CloseGraveyard();
        Card ally = FirstTarget();
        ally->SummonedAlready = true;
        GameModel::RemoveGraveyard(ally, true);
        // What the ally does on its way in isn't the work of shadow energy.
        const bool usedShadowEnergy = std::exchange(GameModel::Data().UsedShadowEnergy, false);
        GameModel::AddAllyWithoutSummoning(ally);
        GameModel::Data().UsedShadowEnergy = usedShadowEnergy;
    }
    Card AI_PickBestTarget() override {
        Card pick;
        for (Card ally : GetAbilityTargets())
            if (!pick || ally->CastCost >= pick->CastCost) pick = ally;
        return pick;
    }
    float AI_ActionScore() override {
        Card pick = AI_PickBestTarget();
        return pick && pick->CastCost >= 3 ? 200 : -100;
    }
};
