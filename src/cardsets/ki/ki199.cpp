#include "cardsets/ki/Families.h"

// At the start of your turn, for each crew member, your hero takes 1 damage, The Seadog loses 1 durability, and you
// draw a card, except for the first one. Your cards can't target its crew. 1D: An ally from your hand joins the crew.
// Use any number of times each turn.
struct ki199 final : RecruitingShip {
    void Init() override {
        Ship("The Seadog", {.cost = 3, .durability = 9, .rarity = Rare, .use = Shadow});
        parent->UsesDurability = true;
    }
    int NumberOfAbilityTargets() override { return 1; }
    bool CanUseAbility() override { return !GetAbilityTargets().IsEmpty(); }
    void OnUseAbility() override {
        RecruitingShip::OnUseAbility();
        parent->SetAbilityExhausted(false);
    }
    void OnTurnStart() override {
        const int crew = parent->AttachedCardsCount();
        if (crew == 0 || !PassivesOn()) return;
        Draw(crew - 1);
        MyHero()->Damage(crew, Card(), false, true);
        for (int i = 0; i < crew && GameModel::ItemsContains(parent); ++i) LoseDurability();
    }
    bool CanBeTargeted(Card check, Card targeter, bool isAttackTarget) override {
        const bool isOwnCrew =
            !isAttackTarget && targeter && check->IsAttachedIn(parent) && IsMine(check) && IsMine(targeter);
        return !isOwnCrew || !PassivesOn();
    }
};
