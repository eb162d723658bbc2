/*
 * Armor that pays with a discarded ability card to ready a Templar and change its damage type. The
 * two picks arrive in targets, hand card first. OnUseAbility stores the Templar in usedOn,
 * GetAttackTypeChange reads it from there, and the end of the turn clears it.
 */
#include "cardmodel/SpecificCard.h"

// 1D: Discard an ability. Ready a friendly Templar. This turn, it deals Arcane damage.
struct kn169 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Armor("Justicar's Cape", {.cost = 3,
                                  .defense = 1,
                                  .durability = 3,
                                  .rarity = Uncommon,
                                  .use = Neutral,
                                  .abilityCost = 1,
                                  .abilityTargets = 2});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        if (!targets.IsEmpty()) return GetTargets_FriendlyTypeAllies(Templar);
        return Where(GameModel::Hand(), [](Card card) { return card->IsAbility(); });
    }
    void OnUseAbility() override {
        if (FirstTarget()) Discard(FirstTarget());
        if (targets.Count() > 1) {
            usedOn = targets[1];
            usedOn->MakeReadied();
        }
        // GetAbilityTargets takes an empty list to mean the first pick, so the next use must start
        // without these two.
        ClearTargets();
        LoseDurability();
    }
    AttackTypeEnum GetAttackTypeChange(Card card) override { return card == usedOn ? Arcane : AttackTypeEnum::None; }
    void OnTurnEnd() override { usedOn = {}; }
};
