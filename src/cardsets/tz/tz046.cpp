/*
 * Spreads small hits over chosen allies and may stay ready for another use. The chosen targets
 * serve both as the list to hit and as the filter against picking one ally twice.
 */
#include "cardmodel/SpecificCard.h"

// 1VA: Deal 1 damage to up to 2 target allies that aren't Aldmor. Can be used again while an enemy ally is undamaged.
struct tz046 final : SpecificCard {
    void Init() override {
        Ally("Aldmor Sharpshooter", {.cost = 4,
                                     .attack = 2,
                                     .health = 5,
                                     .sub = Aldmor,
                                     .rarity = Uncommon,
                                     .use = Neutral,
                                     .attackType = Bow,
                                     .abilityCost = 1,
                                     .abilityTargets = 2});
        parent->UsesShadowEnergy = true;
    }
    bool CheckShouldExhaustAbility(Card check) override {
        // True means the ability is spent. One undamaged enemy ally makes it false, while an empty
        // enemy row makes it true.
        return check != parent || !Any(TheirAllies(), [](Card ally) { return !ally->IsDamaged(); }) || !PassivesOn();
    }
    CardList GetAbilityTargets() override {
        return TargetableAllies([this](Card ally) { return !ally->IsA(Aldmor) && !targets.Contains(ally); });
    }
    void OnUseAbility() override {
        // Taking the list out leaves targets empty, so damage can't disturb the loop and the next
        // use can pick the same allies again.
        for (Card ally : std::exchange(targets, {}))
            if (!IsImmune(ally)) DealDamage(ally, 1, AttackTypeEnum::None);
    }
};
