#include "cardmodel/SpecificCard.h"

// 4VA: Destroy an item or support.
struct va011 final : SpecificCard {
    void Init() override {
        Hero("Ter Adun", {.health = 30, .use = Shadow | Warrior, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        CardList items = GameModel::Items();
        items.Add(GameModel::EnemyItems());
        return Where(items, GameModel::CheckCanItemBeDestroyed);
    }
    void OnUseAbility() override {
        DoNewEffect(fireFlamingImpactQuick, FirstTarget());
        Destroy(FirstTarget());
    }
    Card AI_PickBestTarget() override {
        const CardList items = GetAbilityTargets();
        Card pick;
        for (Card item : items) {
            if (IsMine(item)) continue;
            const bool dearer = !pick || item->CastCost > pick->CastCost;
            if (item->IsWeapon() || dearer || (item->IsArmor() && !pick->IsWeapon())) pick = item;
        }
        return pick ? pick : items.FirstOrNone();
    }
    float AI_ActionScore() override {
        Card pick = AI_PickBestTarget();
        return pick && !IsMine(pick) ? 100 : -500;
    }
};
