#include "cardmodel/SpecificCard.h"

// Play from your fifth turn on. Its controller's allies with an ability that costs 1 or more resources have haste
// during the turn they are summoned, but can't attack. 2VA: Opponent: Enemy allies can't use abilities during their
// controller's next turn.
struct tz185 final : SpecificCard {
    bool isBlocked = false;

    void Init() override {
        Location("The Wilds: Darklight Citadel", {.rarity = Uncommon, .use = Neutral, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(5, parent); }
    bool CheckHasHaste(Card card) override { return IsMyTurn() && IsInitiate(card); }
    bool CanAttack(Card check) override { return !IsMyTurn() || !IsInitiate(check); }
    bool CanUseAbility() override { return !IsMyTurn(); }
    void OnUseAbility() override { isBlocked = true; }
    int GetActivationCostIncrease(Card card) override { return isBlocked && IsMyTurn() && IsMyAlly(card) ? 99 : 0; }
    void OnTurnEnd() override {
        if (IsMyTurn()) isBlocked = false;
    }
    std::string GetPopupContentForCard(Card check) override { return CanAttack(check) ? "" : Popup("Can't attack."); }

private:
    bool IsInitiate(Card ally) const {
        if (!IsMyAlly(ally) || !WasSummonedThisTurn(ally) || ally->UsesShadowEnergy || ally->UsesDurability)
            return false;
        const int cost = ally->AbilityCost(true);
        return cost >= 1 && cost < 20;
    }
};
