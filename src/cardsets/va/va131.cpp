/*
 * Grants stealth by query; its duration of 2 comes from the base template.
 */
#include "cardmodel/LastingSupport.h"

// Duration 2. Friendly allies have stealth.
struct va131 final : LastingSupport<2> {
    void Init() override { Support("Cover of Night", {.cost = 3, .rarity = Common, .use = Human}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        BlockInput(1);
    }
    bool CheckHasStealth(Card card) override { return IsMyAlly(card) && GameModel::CheckCanUseStealth(card); }
    float AI_ActionScore() override {
        // Two allies against three enemies score 0; equal numbers score -100.
        return CanCast() && GameModel::Allies().Count() < GameModel::EnemyAllies().Count() ? 0 : -100;
    }
};
