#include "cardmodel/SpecificCard.h"

// Vorrak allies next to Den Mother have defender. She can't be attacked while one stands there.
struct tz110 final : SpecificCard {
    void Init() override {
        Ally("Den Mother", {.cost = 5,
                            .attack = 6,
                            .health = 3,
                            .sub = CardSubTypeEnum::Vorrak,
                            .rarity = Rare,
                            .use = Vorrak,
                            .attackType = Claw,
                            .unique = true});
    }
    bool CheckIsDefender(Card checkCard, Card) override { return IsHerPup(checkCard) && PassivesOn(); }
    bool CanBeAttacked(Card check) override {
        return check != parent || !Any(MyAllies(), [this](Card ally) { return IsHerPup(ally); }) || !PassivesOn();
    }
    std::string GetPopupContentForCard(Card check) override {
        return CanBeAttacked(check) ? "" : Popup("Can't be attacked.");
    }

private:
    bool IsHerPup(Card ally) const {
        return IsMyAlly(ally) && ally->IsA(CardSubTypeEnum::Vorrak) && IsAdjacentTo(ally);
    }
};
