#include "cardmodel/SpecificCard.h"

// 4: Destroy an item, a support or an attachment. Your hero loses 1 shadow energy. Exile Obsidian Pendant.
struct cp037 final : SpecificCard {
    void Init() override {
        Artifact("Obsidian Pendant",
                 {.cost = 1, .rarity = Epic, .use = Neutral, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        CardList cards = GetTargets_AllAttachments();
        for (const CardRow* items : {&GameModel::Items(), &GameModel::EnemyItems()})
            cards.Add(Where(*items, [this](Card item) { return CanTarget(item); }));
        return cards;
    }
    void OnUseAbility() override {
        Card hero = MyHero();
        Destroy(FirstTarget());
        hero->SetShadowEnergy(hero->ShadowEnergy - 1);
        GameModel::Exile(parent, true, false);
    }
};
