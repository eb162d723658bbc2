/*
 * Armor whose ability only raises a flag; the attack bonus is worked out from it on demand until
 * the turn ends.
 */
#include "cardmodel/SpecificCard.h"

// 1D: This turn, friendly Yari allies have +1 attack, and +1 for each friendly Yari ally.
struct kn170 final : SpecificCard {
    bool usedAbility = false;

    void Init() override {
        Armor("Pride of the Yari",
              {.cost = 6, .defense = 2, .durability = 5, .rarity = Uncommon, .use = Warrior, .abilityCost = 1});
        parent->UsesDurability = true;
    }
    void OnUseAbility() override {
        usedAbility = true;
        LoseDurability();
    }
    int GetAttackValueChange(Card card) override {
        // Counted afresh on each call, and an ally counts itself: a lone Yari gets 1 + 1 = 2,
        // three get 4 each.
        return usedAbility && IsMyAlly(card) && card->IsA(Yari) ? MyAllies(Yari).Count() + 1 : 0;
    }
    void OnTurnEnd() override { usedAbility = false; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
