/*
 * Boosts attack through a query while it is in play and destroys itself at turn end, so no ally
 * has to be changed back.
 */
#include "cardmodel/SpecificCard.h"

// This turn, friendly allies have +2 attack.
struct va141 final : SpecificCard {
    void Init() override { Support("Bloodlust", {.cost = 3, .rarity = Uncommon, .use = Shadow}); }
    bool CanCast() override { return OncePerSide(); }
    void OnTurnEnd() override { parent->DestroyCard(); }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) ? 2 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        // Reusing the attack query keeps the popup to the cards that get the bonus.
        return GetAttackValueChange(check) ? Popup("Blood Lust", "+2 attack.") : "";
    }
    float AI_ActionScore() override { return CanCast() ? AI_ActionScoreAttackBonus() : -100; }
};
