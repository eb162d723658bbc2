#include "cardmodel/SpecificCard.h"

// Friendly allies that cost 5 or more have +1 attack and +1 health. 0: Destroy an enemy Ascendant of the Horde.
struct om107 final : SpecificCard {
    void Init() override {
        Artifact("Ascendant of the Hero",
                 {.cost = 3, .rarity = Uncommon, .use = Human, .abilityCost = 0, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::EnemyItems(), [](Card item) { return item->IsCardNumber(116, CardSet::Omenreach); });
    }
    void OnUseAbility() override { Destroy(FirstTarget()); }
    int GetAttackValueChange(Card card) override {
        return IsMyAlly(card) && card->CastCost > 4 && PassivesOn() ? 1 : 0;
    }
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    std::string GetPopupContentForCard(Card check) override { return AttackAndHealthPopup(check); }
};
