#include "cardmodel/SeekCards.h"

// The first time each of its controller's turns that a support is played, they draw a card and renew 1 resource. 2VA:
// Opponent: Seek an ability.
struct tz192 final : SeekAbility {
    bool usedThisTurn = false;

    void Init() override {
        Location("Ravenscrest: Valley of Secrets", {.rarity = Common, .use = Neutral, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
        parent->DisplayKeywords = Seek;
    }
    bool CanCast() override { return GameModel::CanCastLocation(1, parent); }
    bool IsSought(Card card) const override { return card->IsAbility(); }
    bool CanUseAbility() override { return !IsMyTurn() && SeekAbility::CanUseAbility(); }
    void OnCardCast(Card card) override {
        if (!IsMyTurn() || !card->IsSupport() || std::exchange(usedThisTurn, true)) return;
        Draw();
        GameModel::RenewResources(1);
    }
    void OnTurnEnd() override { usedThisTurn = false; }
};
