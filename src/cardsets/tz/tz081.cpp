#include "cardmodel/SpecificCard.h"

// When Zailen Scholar is targeted during your turn, renew one of your resources. At the end of your turn, if it stands
// next to your hero and has an attachment, draw a card.
struct tz081 final : SpecificCard {
    void Init() override {
        Ally("Zailen Scholar", {.cost = 2,
                                .attack = 1,
                                .health = 4,
                                .sub = Templar,
                                .rarity = Common,
                                .use = Priest,
                                .attackType = Arcane});
    }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        if (IsMyTurn() && IsAimedAt(parent, card, isAbility) && PassivesOn()) GameModel::RenewResources(1);
    }
    void OnTurnEnd() override {
        if (IsAdjacentTo(MyHero()) && parent->AttachedCardsCount() > 0 && PassivesOn()) Draw();
    }
};
