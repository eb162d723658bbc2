#include "cardmodel/SpecificCard.h"

// Has haste and +1 attack while your hero has more shadow energy than the enemy hero. 1VA: Target ally that isn't
// Aldmor can't attack until the end of its next turn and can't defend for 2 turns.
struct tz037 final : SpecificCard {
    void Init() override {
        Ally("Aldmor Interceptor", {.cost = 2,
                                    .attack = 0,
                                    .health = 4,
                                    .sub = Aldmor,
                                    .rarity = Common,
                                    .use = Neutral,
                                    .abilityCost = 1,
                                    .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        return TargetableAllies([](Card ally) { return !ally->IsA(Aldmor); });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (IsImmune(ally)) return;
        ally->Distract(1);
        ally->Stone(2);
    }
    int GetAttackValueChange(Card card) override { return card == parent && HasMoreEnergy() && PassivesOn() ? 1 : 0; }
    bool CheckHasHaste(Card card) override { return card == parent && HasMoreEnergy(); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }

private:
    bool HasMoreEnergy() const { return MyHero()->ShadowEnergy > TheirHero()->ShadowEnergy; }
};
