#include "cardmodel/SpecificCard.h"

// Oliver Fagin has +1 attack for each card in your hand. When he is summoned, put an enemy ally that costs 3 or less
// into your hand.
struct kn110 final : SpecificCard {
    void Init() override {
        Ally("Oliver Fagin",
             {.cost = 7, .attack = 2, .health = 7, .sub = Outlaw, .rarity = Rare, .use = Rogue, .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies(), [](Card ally) { return ally->CastCost <= 3; });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        Card ally = FirstTarget();
        if (!ally || GameModel::CheckHasSteadfast(ally) || GameModel::IsHandFull(MySide())) return;
        const OwnerSideEnum formerSide = ally->OwnerSide;
        GameModel::RemoveAlly(ally);
        ally->OwnerSide = MySide();
        GameModel::AddHand(ally);
        ally->ResetCard(true, formerSide);
    }
    void OnHandChanged(OwnerSideEnum side) override {
        if (side == MySide()) parent->UpdateAttack();
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? GameModel::Hand(MySide()).Count() : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
