#include "cardmodel/SpecificCard.h"

// Play from your fourth turn on. When its controller discards a location or ability, they draw a card. 0VA:
// Controller: Discard a location or ability. 0VA: Opponent: Discard a card, then draw a card.
struct tz182 final : SpecificCard {
    void Init() override {
        Location("Sosilo: Brother's Landing",
                 {.rarity = Common, .use = Neutral, .abilityCost = 0, .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    bool CanCast() override { return GameModel::CanCastLocation(4, parent); }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Hand(),
                     [this](Card card) { return !IsMyTurn() || card->IsLocation() || card->IsAbility(); });
    }
    void OnUseAbility() override {
        Discard(FirstTarget());
        if (!IsMyTurn()) GameModel::Draw(TheirSide());
    }
    void OnDiscardFromHand(OwnerSideEnum side, Card card) override {
        if (side == MySide() && (card->IsLocation() || card->IsAbility()) && PassivesOn()) Draw();
    }
};
