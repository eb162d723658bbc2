/*
 * Using the ability only sets a flag, which lasts until a turn ends. The bonus is recounted at
 * each query, so artifacts that come or go later in the turn change it: with three in Items(),
 * each Aldmor ally gets +3.
 */
#include "cardmodel/SpecificCard.h"

// 2VA: Your Aldmor allies have +1 attack this turn for each artifact you control.
struct tz149 final : SpecificCard {
    bool isActive = false;

    void Init() override {
        Artifact("Aldmor Conflux", {.cost = 6, .rarity = Epic, .use = Neutral, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override { isActive = true; }
    void OnTurnEnd() override { isActive = false; }
    int GetAttackValueChange(Card card) override {
        if (!isActive || !IsMyAlly(card) || !card->IsA(Aldmor)) return 0;
        return Where(GameModel::Items(), [](Card item) { return item->IsItem() && item->IsArtifact(); }).Count();
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
