#include "cardmodel/SpecificCard.h"

// 2VA: Renew 3 of your resources. Until the start of your next turn, damage to your cards from opposing abilities that
// cost 5 or more is reduced to 0.
struct tz162 final : SpecificCard {
    bool usedAbility = false;
    int lastCost = 0;  // of what was cast or used last, by either side

    void Init() override {
        Armor("Amethyst Reverie",
              {.cost = 5, .defense = 2, .durability = 4, .rarity = Rare, .use = Neutral, .abilityCost = 2});
        parent->UsesShadowEnergy = true;
    }
    void OnUseAbility() override {
        GameModel::RenewResources(3);
        usedAbility = true;
    }
    void OnTurnStart() override { usedAbility = false; }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        lastCost = isAbility ? card->AbilityCost() : GameModel::GetSummoningCost(card);
    }
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum damageType,
                           bool) override {
        if (!usedAbility || lastCost < 5 || isCombatDamage || damageType == AttackTypeEnum::EmptyDeck) return 0;
        return attacker && IsMine(check) && !IsMine(attacker) ? damage + 99 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return usedAbility && IsMine(check)
                   ? Popup("Ability damage to it from opposing abilities with cost 5 or greater is reduced to 0.")
                   : "";
    }
};
