#include "cardmodel/SpecificCard.h"

// When you target an enemy ally with a card or an ability, deal 1 Fire damage to the enemy hero. 0VA: Ready up to 2 of
// your resources. Use only if an enemy ally was targeted this turn.
struct cp002 final : SpecificCard {
    void Init() override {
        Ally("Keeper of the Mystic Flame", {.cost = 4,
                                            .attack = 2,
                                            .health = 6,
                                            .rarity = Rare,
                                            .use = Mage | Priest,
                                            .attackType = Arcane,
                                            .abilityCost = 0,
                                            .unique = true});
        parent->UsesShadowEnergy = true;
    }
    void OnBeforeCardCast(Card card, bool) override {
        if (GameModel::Data().CancelCast || !IsMyTurn() || !PassivesOn()) return;
        for (Card target : CardList(card->Script().targets))
            if (target->IsAlly() && !IsMine(target)) DealDamage(GameModel::GetHero(target), 1, Fire);
    }
    bool CanUseAbility() override { return GameModel::Data().OpposingAllyWasTargetedByAnAbilityThisTurn; }
    void OnUseAbility() override { GameModel::RenewResources(2); }
};
