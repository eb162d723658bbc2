#include "cardmodel/SpecificCard.h"

// During your turn, other friendly Vorrak allies have +1 attack. When Howlfang, Terror of the Vale is summoned, you may
// summon a Vorrak ally that costs 3 or less from your hand at no cost.
struct om090 final : SpecificCard {
    void Init() override {
        Ally("Howlfang, Terror of the Vale", {.cost = 6,
                                              .attack = 5,
                                              .health = 5,
                                              .sub = CardSubTypeEnum::Vorrak,
                                              .rarity = Rare,
                                              .use = Vorrak,
                                              .attackType = Claw,
                                              .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Hand(),
                     [](Card card) { return card->IsVorrakAlly() && card->CastCost <= 3 && card->CanCast(); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (Card cub = FirstTarget()) GameModel::QueuePart2(cub);
    }
    int GetAttackValueChange(Card card) override {
        return card != parent && IsMine(card) && card->IsA(CardSubTypeEnum::Vorrak) && IsMyTurn() && PassivesOn() ? 1
                                                                                                                  : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
