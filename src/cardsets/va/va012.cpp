#include "cardmodel/SpecificCard.h"

// 4VA: Your weapon gains +1 attack. This turn, when your hero attacks an ally and damages it, destroy that ally.
struct va012 final : SpecificCard {
    bool isUsedAbility = false;

    void Init() override {
        Hero("Logan Stonebreaker", {.health = 30, .use = Shadow | Warrior, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        Card weapon = MyWeapon();
        return weapon && CanTarget(weapon) ? CardList{weapon} : CardList{};
    }
    void OnUseAbility() override {
        isUsedAbility = true;
        if (Card weapon = MyWeapon()) {
            DoNewEffect(holyBuff, weapon);
            weapon->GainBaseAttack(1);
        }
    }
    void OnAttackDamage(Card attacker, Card target) override {
        if (!isUsedAbility || attacker != parent || target->IsHero() || target->CurHealth <= 0) return;
        if (IsImmune(target) || target->GetDamageReduction(target, 99, parent, false, Sword, false) == 99) return;
        GameData& data = GameModel::Data();
        const bool usedShadowEnergy = std::exchange(data.UsedShadowEnergy, true);
        data.AbortCombat = true;
        target->Damage(99, parent);
        data.UsedShadowEnergy = usedShadowEnergy;
    }
    void OnTurnEnd() override { isUsedAbility = false; }
    float AI_ActionScore() override { return MyWeapon() ? 100 : -100; }
};
