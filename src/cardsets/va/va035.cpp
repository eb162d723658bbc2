#include "cardmodel/SpecificCard.h"

// When Priest of the Light is summoned, the enemy hero loses 1 shadow energy and your hero gains 1 health.
struct va035 final : SpecificCard {
    void Init() override {
        Ally("Priest of the Light", {.cost = 3, .attack = 3, .health = 3, .rarity = Rare, .use = Human});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        Card enemy = GameModel::GetEnemyHero();
        enemy->SetShadowEnergy(enemy->ShadowEnergy - 1);
        GameModel::GetHero()->GainHealth(1);
    }
};
