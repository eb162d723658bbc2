/*
 * Shields its side's allies by answering no whenever the game asks if one of them can be attacked;
 * other cards, heroes included, get yes from it.
 */
#include "cardmodel/LastingSupport.h"

// Duration 2. Friendly allies can't be attacked.
struct va061 final : LastingSupport<2> {
    void Init() override { Support("Valiant Defender", {.cost = 2, .rarity = Common, .use = Warrior}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        BlockInput(1);
    }
    bool CanBeAttacked(Card check) override { return !IsMyAlly(check); }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyAlly(check) ? Popup("Can't be attacked.") : "";
    }
    float AI_ActionScore() override {
        // Held back unless outnumbered: 2 allies against 3 score 0, 3 against 3 score -100.
        return GameModel::Allies().Count() < GameModel::EnemyAllies().Count() ? 0 : -100;
    }
};
