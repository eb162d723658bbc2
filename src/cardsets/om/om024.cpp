#include "cardmodel/SpecificCard.h"

// 2: An enemy ally can't use passive abilities until the start of your next turn.
struct om024 final : SpecificCard {
    CardList silenced;

    void Init() override {
        Ally("Morbid Acolyte", {.cost = 3,
                                .attack = 2,
                                .health = 5,
                                .rarity = Uncommon,
                                .use = Shadow,
                                .abilityCost = 2,
                                .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override { return GetTargets_EnemyAllies(); }
    void OnUseAbility() override {
        silenced.Add(FirstTarget());
        FirstTarget()->UpdateAttack();
        FirstTarget()->UpdateHealth();
    }
    void OnTurnStart() override { silenced.Clear(); }
    void OnCardReset(Card card) override { silenced.Remove(card); }
    bool CheckCanUsePassiveAbilities(Card check) override { return !silenced.Contains(check); }
    std::string GetPopupContentForCard(Card check) override {
        return silenced.Contains(check) ? Popup("Can't use passive abilities.") : "";
    }
};
