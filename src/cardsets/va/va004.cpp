#include "cardmodel/SpecificCard.h"

// 3VA: Your weapon gains +2 durability, and has +2 attack until the start of your next turn.
struct va004 final : SpecificCard {
    Card abilityTarget;  // the weapon, while it has the bonus

    void Init() override {
        Hero("Gwenneth Truesight", {.health = 28, .use = Human | Hunter, .abilityCost = 3, .abilityTargets = 1});
    }
    void StartTargeting() override {
        ClearTargets();
        MoveToCastPosition();
    }
    CardList GetAbilityTargets() override {
        Card weapon = MyWeapon();
        return weapon && weapon->CanGainBonus && CanTarget(weapon) ? CardList{weapon} : CardList{};
    }
    void OnUseAbility() override {
        abilityTarget = FirstTarget();
        DoNewEffect(holyBuff, abilityTarget);
        abilityTarget->UpdateAttack();
        abilityTarget->Durability += 2;
        abilityTarget->UpdateDurability(false);
    }
    int GetAttackValueChange(Card card) override { return card == abilityTarget && card->IsWeapon() ? 2 : 0; }
    void OnTurnEnd() override {
        if (abilityTarget != MyWeapon()) abilityTarget = {};
    }
    void OnTurnStart() override { abilityTarget = {}; }
    void OnCardReset(Card card) override { Forget(card); }
    void OnDestroyed(Card card, OwnerSideEnum) override { Forget(card); }
    std::string GetPopupContentForCard(Card check) override {
        return check == abilityTarget ? Popup("+2 attack.") : "";
    }
    float AI_ActionScore() override { return MyWeapon() ? 100 : -100; }

private:
    void Forget(Card card) {
        if (card == abilityTarget) abilityTarget = {};
    }
};
