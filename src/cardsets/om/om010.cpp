#include "cardmodel/SpecificCard.h"

// Radiant Wisp has +1 attack and +1 health for each card attached to it. When it is destroyed, return your cards
// attached to it to your hand.
struct om010 final : SpecificCard {
    void Init() override {
        Ally("Radiant Wisp", {.cost = 3,
                              .attack = 1,
                              .health = 4,
                              .sub = Homunculus,
                              .rarity = Uncommon,
                              .use = Human,
                              .attackType = Electric});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? parent->AttachedCardsCount() : 0;
    }
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card != parent || !PassivesOn()) return;
        for (Card attached : parent->AttachedCards())
            if (IsMine(attached) && !attached->IsCardNumber(126, CardSet::Vessarite) &&
                !GameModel::IsHandFull(MySide()))
                attached->ReturnToHand(false);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackAndHealthPopup(check); }
};
