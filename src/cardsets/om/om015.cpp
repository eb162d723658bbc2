#include "cardmodel/SpecificCard.h"

// Steadfast. 1: Friendly allies have +1 attack until the start of your next turn.
struct om015 final : SpecificCard {
    int bonus = 0;

    void Init() override {
        Ally("Gunther, General of Balor", {.cost = 6,
                                           .attack = 2,
                                           .health = 9,
                                           .sub = Templar,
                                           .rarity = Epic,
                                           .use = Human,
                                           .abilityCost = 1,
                                           .unique = true});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    void OnUseAbility() override {
        ++bonus;
        GameModel::RefreshStatus();
    }
    void OnTurnStart() override { bonus = 0; }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) ? bonus : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
