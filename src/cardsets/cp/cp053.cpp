#include "cardmodel/SpecificCard.h"

// All other Wild and Vorrak allies have +1 attack. When Dark Riding Hood deals combat damage, put the top card of your
// opponent's deck into your hand.
struct cp053 final : SpecificCard {
    void Init() override {
        Ally("Dark Riding Hood", {.cost = 4,
                                  .attack = 2,
                                  .health = 4,
                                  .sub = CardSubTypeEnum::Vorrak,
                                  .rarity = Legendary,
                                  .use = Neutral,
                                  .unique = true});
    }
    int GetAttackValueChange(Card card) override {
        const bool isOfThePack = card->IsA(Wild) || card->IsA(CardSubTypeEnum::Vorrak);
        return card != parent && card->IsAlly() && isOfThePack && PassivesOn() ? 1 : 0;
    }
    void OnAttackDamage(Card attacker, Card) override {
        if (attacker == parent && PassivesOn()) StealTopCard(MySide());
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
