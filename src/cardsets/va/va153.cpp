/*
 * Bars heroes of both sides from attacking, since the test looks at the card type and not at its
 * owner, and removes itself by a countdown.
 */
#include "cardmodel/SpecificCard.h"

// Draw a card. Heroes can't attack until the end of your next turn.
struct va153 final : SpecificCard {
    int turnCountdown = 2;

    void Init() override { Support("Urgent Business", {.cost = 2, .rarity = Common, .use = Neutral}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        Draw();
    }
    bool CanAttack(Card check) override { return !check->IsHero(); }
    void OnTurnEnd() override {
        // With a start of 2, the second call destroys the card.
        if (--turnCountdown == 0) parent->DestroyCard();
    }
    std::string GetPopupContentForCard(Card check) override { return check->IsHero() ? Popup("Can't attack.") : ""; }
    float AI_ActionScore() override {
        // Worth playing just when the Player side's hero has a weapon.
        return GameModel::GetWeapon(GameModel::GetHero(OwnerSideEnum::Player)) ? 0 : -9999;
    }
};
