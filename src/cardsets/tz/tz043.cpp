/*
 * Strengthens its own side's Aldmor through a query that holds no state, and removes other allies
 * through its ability. The bonus therefore ends as soon as PassivesOn turns false.
 */
#include "cardmodel/SpecificCard.h"

// Your Aldmor allies have +1 attack. 3VA: Exile target ally that isn't Aldmor.
struct tz043 final : SpecificCard {
    void Init() override {
        Ally("Aldmor Chieftan", {.cost = 4,
                                 .attack = 2,
                                 .health = 5,
                                 .sub = Aldmor,
                                 .rarity = Epic,
                                 .use = Neutral,
                                 .abilityCost = 3,
                                 .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    // The parent isn't left out, so it raises its own base attack from 2 to 3.
    int GetAttackValueChange(Card card) override { return IsMine(card) && card->IsA(Aldmor) && PassivesOn() ? 1 : 0; }
    CardList GetAbilityTargets() override {
        return TargetableAllies([](Card ally) { return !ally->IsA(Aldmor); });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        // An immune or steadfast target makes the ability end without effect.
        if (!IsImmune(ally) && !GameModel::CheckHasSteadfast(ally)) GameModel::Exile(ally, true, false);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
