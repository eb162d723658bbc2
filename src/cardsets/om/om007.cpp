#include "cardmodel/SpecificCard.h"

// Steadfast. Enemy allies can't return to a hand from a graveyard during your opponent's turn. 0: Exile an ally from a
// graveyard.
struct om007 final : SpecificCard {
    void Init() override {
        Ally("Spirit Warden", {.cost = 3,
                               .attack = 2,
                               .health = 5,
                               .rarity = Common,
                               .use = Human,
                               .abilityCost = 0,
                               .abilityTargets = 1});
    }
    bool CheckHasSteadfast(Card check) override { return check == parent; }
    CardList GetAbilityTargets() override {
        return InGraveyards([](Card card) { return card->IsAlly(); });
    }
    void OnUseAbility() override {
        CloseGraveyard();
        GameModel::ExileFromGraveyard(FirstTarget());
    }
    bool CheckCanReturnToHandFromGraveyard(Card check) override {
        return !check->IsAlly() || IsMine(check) || IsMyTurn() || !PassivesOn();
    }
};
