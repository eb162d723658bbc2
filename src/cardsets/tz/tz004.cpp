#include "cardmodel/SpecificCard.h"

// Your Templar allies have +1 attack during turns in which you discarded an ability. 1: Discard an ability, then a
// friendly Templar ally gains haste.
struct tz004 final : SpecificCard {
    void Init() override {
        Ally("Unaxio Bannerman", {.cost = 3,
                                  .attack = 2,
                                  .health = 5,
                                  .sub = Templar,
                                  .rarity = Uncommon,
                                  .use = Human,
                                  .abilityCost = 1,
                                  .abilityTargets = 2});
    }
    CardList GetAbilityTargets() override {
        if (targets.IsEmpty()) return Where(GameModel::Hand(), [](Card card) { return card->IsAbility(); });
        return GetTargets_FriendlyTypeAllies(Templar);
    }
    void OnUseAbility() override {
        const CardList chosen = targets;
        ClearTargets();
        if (chosen.IsEmpty()) return;
        Discard(chosen[0]);
        if (chosen.Count() > 1) chosen[1]->SetKeywordAbility(Haste);
    }
    int GetAttackValueChange(Card card) override {
        const GameData& data = GameModel::Data();
        const bool wasDiscarded =
            IsMyTurn() ? data.AbilityWasDiscardedFromMyHandThisTurn : data.AbilityWasDiscardedFromEnemyHandThisTurn;
        return wasDiscarded && IsMyAlly(card) && card->IsA(Templar) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
