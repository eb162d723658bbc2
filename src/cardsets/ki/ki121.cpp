#include "cardmodel/SpecificCard.h"

// Steadfast. When Tranceposer is summoned, exhaust an enemy ally. It and Tranceposer switch sides.
struct ki121 final : SpecificCard {
    Card partner;

    void Init() override {
        Ally("Tranceposer",
             {.cost = 4, .attack = 2, .health = 5, .rarity = Rare, .use = Elemental, .attackType = Electric});
    }
    bool CanCast() override { return true; }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies(), [this](Card ally) { return ally->CanCastOnSpecifiedSide(MySide()); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        partner = FirstTarget();
        if (partner) partner->SetFullyExhausted(true);
    }
    void OnCardCast(Card card) override {
        if (card != parent) return;
        if (Card other = std::exchange(partner, Card()); other && GameModel::AlliesContains(other)) {
            GameModel::SwitchSidesAlly(other);
            GameModel::SwitchSidesAlly(card);
        }
        BlockInput(0.5f);
        UpdateHand(true);
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && PassivesOn(); }
};
