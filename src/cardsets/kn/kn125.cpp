#include "cardmodel/SpecificCard.h"

// An enemy ally's attack and health become 1. Both players discard the top card of their deck.
struct kn125 final : SpecificCard {
    void Init() override { Ability("Wave Collapse", {.cost = 4, .rarity = Common, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        Card enemy = FirstTarget();
        enemy->GainHealth(1 - enemy->CurHealth, MyHero());
        enemy->GainBaseAttack(1 - enemy->BaseAttack);
        for (OwnerSideEnum side : {MySide(), TheirSide()}) DiscardTopCard(side);
        MoveCastCardToGraveyard();
    }
    Card AI_PickBestTarget() override {
        return Best(GetTargets(), [](Card ally) { return ally->Attack + ally->CurHealth; });
    }
};
