#include "cardmodel/SpecificCard.h"

// Ambush. Pack Outcast has defender while it is your only ally. When it is targeted by a card or an ability, it has +1
// attack until the start of your next turn.
struct cp001 final : SpecificCard {
    int timesTargeted = 0;

    void Init() override {
        Ally("Pack Outcast", {.cost = 2,
                              .attack = 1,
                              .health = 4,
                              .sub = CardSubTypeEnum::Vorrak,
                              .rarity = Rare,
                              .use = Warrior | Vorrak,
                              .attackType = Claw,
                              .keywords = Ambush});
    }
    bool CheckIsDefender(Card check, Card) override { return check == parent && MyAllies().Count() == 1; }
    void OnBeforeCardCast(Card card, bool) override {
        if (GameModel::Data().CancelCast || !card->Script().SelectedTargetsContains(parent) || !PassivesOn()) return;
        ++timesTargeted;
        parent->UpdateAttack();
    }
    void OnTurnStart() override { timesTargeted = 0; }
    int GetAttackValueChange(Card card) override { return card == parent ? timesTargeted : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
