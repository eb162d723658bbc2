#include "cardmodel/SpecificCard.h"

// 2VA: Until the start of your next turn, Jade of the Forest has +2 attack, and neither it nor the cards attached to it
// can be targeted.
struct om057 final : SpecificCard {
    bool isHidden = false;

    void Init() override {
        Ally("Jade of the Forest", {.cost = 3,
                                    .attack = 3,
                                    .health = 4,
                                    .rarity = Uncommon,
                                    .use = Hunter,
                                    .attackType = Bow,
                                    .abilityCost = 2,
                                    .unique = true});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override {
        isHidden = true;
        parent->UpdateAttack();
    }
    void OnTurnStart() override { isHidden = false; }
    bool CanBeTargeted(Card check, Card, bool) override {
        const bool isConcerned = isHidden && (check == parent || check->IsAttachedIn(parent));
        return !isConcerned || !GameModel::CheckCanUseHidden(check);
    }
    int GetAttackValueChange(Card card) override { return card == parent && isHidden ? 2 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return CanBeTargeted(check, Card(), false) ? "" : Popup("+Can't be targeted and +2 attack.");
    }
};
