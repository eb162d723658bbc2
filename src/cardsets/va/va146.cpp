/*
 * Works out the bonus from the ally's present state at each query, so it ends once the ally is
 * fully healed or passives are off.
 */
#include "cardmodel/SpecificCard.h"

// Damaged friendly allies have +1 attack.
struct va146 final : SpecificCard {
    void Init() override { Artifact("Bloodstone Altar", {.cost = 1, .rarity = Common, .use = Shadow}); }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) && card->IsDamaged() && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("+1 attack.") : "";
    }
};
