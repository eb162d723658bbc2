#include "cardmodel/SpecificCard.h"

// Your allies that cost 5 or more cost 1 less. Devoted Lightbearer has steadfast and +1 attack while a card is attached
// to it.
struct om063 final : SpecificCard {
    void Init() override {
        Ally("Devoted Lightbearer", {.cost = 3, .attack = 2, .health = 5, .rarity = Common, .use = Priest});
    }
    int GetSummoningCostIncrease(Card card) override {
        return IsMyAlly(card) && card->CastCost > 4 && PassivesOn() ? -1 : 0;
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && parent->AttachedCardsCount() > 0; }
    int GetAttackValueChange(Card card) override {
        return card == parent && parent->AttachedCardsCount() > 0 && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) ? Popup("Steadfast and +1 attack.") : "";
    }
};
