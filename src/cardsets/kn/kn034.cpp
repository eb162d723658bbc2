#include "cardmodel/SpecificCard.h"

// 1VA: Destroy an attachment or support.
struct kn034 final : SpecificCard {
    void Init() override {
        Ally("Eriss Fateweaver", {.cost = 6,
                                  .attack = 5,
                                  .health = 6,
                                  .rarity = Epic,
                                  .use = Human,
                                  .abilityCost = 1,
                                  .abilityTargets = 1,
                                  .unique = true});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        CardList found = GetTargets_AllAttachments();
        for (OwnerSideEnum side : {GameModel::CurSide(), GameModel::EnemySide()})
            found.Add(
                Where(GameModel::Items(side), [this](Card item) { return item->IsSupport() && CanTarget(item); }));
        return found;
    }
    void OnUseAbility() override { Destroy(FirstTarget()); }
};
