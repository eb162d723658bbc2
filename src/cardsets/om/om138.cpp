#include "cardmodel/SpecificCard.h"

// 2VA: Until the start of your next turn, a friendly ally takes no damage and can't be killed.
struct om138 final : SpecificCard {
    Card usedOn;

    void Init() override {
        Armor("Celestial Armor", {.cost = 5,
                                  .defense = 3,
                                  .durability = 3,
                                  .rarity = Epic,
                                  .use = Priest,
                                  .abilityCost = 2,
                                  .abilityTargets = 1});
        parent->UsesShadowEnergy = true;
    }
    void OnTurnStart() override { usedOn = {}; }
    void OnCardReset(Card card) override {
        if (card == usedOn) usedOn = {};
    }
    CardList GetAbilityTargets() override { return GetTargets_FriendlyAllies(); }
    void OnUseAbility() override {
        if (IsImmune(FirstTarget())) return;
        usedOn = FirstTarget();
        DoNewEffect(HolyShield, usedOn);
    }
    int GetDamageReduction(Card check, int damage, Card, bool, AttackTypeEnum, bool) override {
        return check == usedOn ? damage : 0;
    }
    bool CanBeDamaged(Card check) override { return check != usedOn; }
    std::string GetPopupContentForCard(Card check) override {
        return check == usedOn ? Popup("Takes no damage and can't be killed.") : "";
    }
};
