#include "cardmodel/SpecificCard.h"

// Play from your third turn on. At the end of the opponent's turn, if they control no allies, their hero takes 2
// Poison damage and they draw a card. 1VA: Controller: Wild allies cost 1 less this turn.
struct tz194 final : SpecificCard {
    bool isActivated = false;

    void Init() override {
        Location("Oldros: Infested Swampland", {.rarity = Common, .use = Neutral, .abilityCost = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(3, parent); }
    bool CanUseAbility() override { return IsMyTurn(); }
    void OnUseAbility() override { isActivated = true; }
    int GetSummoningCostIncrease(Card card) override {
        return isActivated && IsMyTurn() && card->IsAlly() && card->IsA(Wild) ? -1 : 0;
    }
    void OnTurnEnd() override {
        isActivated = false;
        if (IsMyTurn() || !TheirAllies().IsEmpty() || GameModel::GetActiveLocation() != parent) return;
        SpellDamage(TheirHero(), 2, Poison);
        GameModel::Draw(TheirSide());
    }
};
