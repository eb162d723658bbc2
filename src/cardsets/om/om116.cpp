#include "cardmodel/SpecificCard.h"

// Damage to friendly allies that cost 2 or less is reduced by 1. 0: Destroy an enemy Ascendant of the Hero.
struct om116 final : SpecificCard {
    void Init() override {
        Artifact("Ascendant of the Horde",
                 {.cost = 2, .rarity = Uncommon, .use = Shadow, .abilityCost = 0, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::EnemyItems(), [](Card item) { return item->IsCardNumber(107, CardSet::Omenreach); });
    }
    void OnUseAbility() override { Destroy(FirstTarget()); }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum, bool) override {
        return IsMyAlly(check) && check->CastCost < 3 && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetDamageReduction(check, 20, Card(), false, Sword, false) ? Popup("Damage to it is reduced by 1.") : "";
    }
};
