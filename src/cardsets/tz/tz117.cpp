#include "cardmodel/SpecificCard.h"

// 1VA: Exile a friendly Elemental ally, then return it to play as a readied Aldmor ally. Regression Chamber loses 1
// durability.
struct tz117 final : SpecificCard {
    Card patient;  // whose abilities are off meanwhile

    void Init() override {
        Artifact(
            "Regression Chamber",
            {.cost = 4, .durability = 2, .rarity = Uncommon, .use = Elemental, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return Has(ally->UsableBy, Elemental); });
    }
    void OnUseAbility() override {
        Card ally = patient = FirstTarget();
        const OwnerSideEnum side = ally->OwnerSide;
        GameModel::Exile(ally, true, false);
        if (ally->IsAlly()) {
            GameModel::ReturnToTheGame(ally);
            ally->OwnerSide = side;
            ally->CardSubType = Aldmor;
            ally->SummonedAlready = true;
            GameModel::AddAllyWithoutSummoning(ally);
            ally->MakeReadied();
        }
        patient = {};
        LoseDurability();
    }
    bool CheckCanUseAbilities(Card check) override { return check != patient; }
    bool CheckCanUsePassiveAbilities(Card check) override { return check != patient; }
};
