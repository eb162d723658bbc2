#include "cardmodel/SpecificCard.h"

// 3VA: Your weapon gains +2 attack, but can't gain any other bonus.
struct va002 final : SpecificCard {
    CardList usedOn;

    void Init() override {
        Hero("Amber Rain", {.health = 30, .use = Human | Warrior, .abilityCost = 3, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        Card weapon = MyWeapon();
        return weapon && weapon->CanGainBonus && CanTarget(weapon) ? CardList{weapon} : CardList{};
    }
    void OnUseAbility() override {
        Card weapon = FirstTarget();
        DoNewEffect(holyBuff, weapon);
        weapon->BaseAttack += 2;
        weapon->CanGainBonus = false;
        weapon->UpdateAttack();
        usedOn.Add(weapon);
    }
    std::string GetPopupContentForCard(Card check) override {
        return usedOn.Contains(check) && !check->CanGainBonus ? Popup("May not gain any other bonus.") : "";
    }
};
