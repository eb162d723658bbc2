#include "cardmodel/SpecificCard.h"

// Defender. Master Trapsetter has +1 attack while you have a trap in play. 2: The next trap costs you 3 less until the
// start of your next turn.
struct om060 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Ally("Master Trapsetter", {.cost = 1,
                                   .attack = 1,
                                   .health = 2,
                                   .rarity = Uncommon,
                                   .use = Hunter,
                                   .keywords = Defender,
                                   .abilityCost = 2});
    }
    void OnUseAbility() override { usedAbility = true; }
    void OnTurnStart() override { usedAbility = false; }
    void OnCardCast(Card card) override {
        if (card->IsA(CardSubTypeEnum::Trap)) usedAbility = false;
    }
    int GetSummoningCostIncrease(Card card) override {
        return usedAbility && IsMine(card) && card->IsA(CardSubTypeEnum::Trap) ? -3 : 0;
    }
    int GetAttackValueChange(Card card) override {
        auto isTrap = [](Card item) { return item->IsA(CardSubTypeEnum::Trap); };
        return card == parent && Any(MyItems(), isTrap) && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
