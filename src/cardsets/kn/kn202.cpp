#include "cardmodel/SpecificCard.h"

// 5VA: Friendly allies gain +2 attack. Until the start of your next turn, your weapon has +3 attack.
struct kn202 final : SpecificCard {
    bool usedAbility = false;

    void Init() override { Hero("Rothem, King of Layar", {.health = 30, .use = Shadow | Warrior, .abilityCost = 5}); }
    void OnUseAbility() override {
        usedAbility = true;
        for (Card ally : CardList(GameModel::Allies()))
            if (!IsImmune(ally)) ally->GainBaseAttack(2);
    }
    void OnTurnStart() override { usedAbility = false; }
    int GetAttackValueChange(Card card) override { return usedAbility && card->IsWeapon() && IsMine(card) ? 3 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
