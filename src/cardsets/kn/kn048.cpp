#include "cardmodel/SpecificCard.h"

// Enemy allies have -1 attack.
struct kn048 final : SpecificCard {
    void Init() override {
        Ally("Grimghast", {.cost = 3,
                           .attack = 2,
                           .health = 4,
                           .rarity = Uncommon,
                           .use = Shadow,
                           .attackType = Fire,
                           .unique = true});
    }
    int GetAttackValueChange(Card card) override { return card->IsAlly() && !IsMine(card) && PassivesOn() ? -1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
