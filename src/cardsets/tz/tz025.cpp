#include "cardmodel/SpecificCard.h"

// Ambush. At the end of your turn, if you summoned another Vorrak ally this turn and your hero isn't Vorrak, draw a
// card.
struct tz025 final : SpecificCard {
    void Init() override {
        Ally("Vorrak Traitor", {.cost = 2,
                                .attack = 1,
                                .health = 3,
                                .sub = CardSubTypeEnum::Vorrak,
                                .rarity = Rare,
                                .use = Shadow,
                                .attackType = Claw,
                                .keywords = Ambush});
    }
    void OnTurnEnd() override {
        if (Has(MyHero()->UsableBy, Vorrak) || !PassivesOn()) return;
        if (Any(GameModel::Data().AlliesSummonedThisTurn,
                [this](Card ally) { return ally != parent && ally->IsA(CardSubTypeEnum::Vorrak); }))
            Draw();
    }
};
