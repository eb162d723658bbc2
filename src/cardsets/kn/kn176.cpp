/*
 * Armor that shifts item durability by 1, once when played and again with each use of its ability.
 * Both target lists come from ItemTargets, whose flag says whether an enemy item would gain or
 * lose.
 */
#include "cardmodel/SpecificCard.h"

// When Metamorphic Cloak is played, another item gains +1 durability. 1D: One of your other items gains +1 durability,
// or an enemy item loses 1.
struct kn176 final : SpecificCard {
    void Init() override {
        Armor("Metamorphic Cloak", {.cost = 3,
                                    .defense = 1,
                                    .durability = 4,
                                    .rarity = Rare,
                                    .use = Rogue | Elemental,
                                    .abilityCost = 1,
                                    .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return ItemTargets(true); }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (FirstTarget()) GainDurability(FirstTarget(), 1);
    }
    CardList GetAbilityTargets() override { return ItemTargets(false); }
    void OnUseAbility() override {
        Card item = FirstTarget();
        IsMine(item) ? GainDurability(item, 1) : item->DecreaseDurability(false, false);
        LoseDurability();
    }
    // Before the armor is in play its effect can only add durability, so enemy items score -1 and
    // own items their cost. Once in play, enemy items would lose durability, so they score their
    // cost too.
    Card AI_PickBestTarget() override {
        const bool isInPlay = GameModel::ItemsContains(parent);
        return Best(ItemTargets(!isInPlay),
                    [&](Card item) { return IsMine(item) || isInPlay ? int(item->CastCost) : -1; });
    }

private:
    CardList ItemTargets(bool enemyItemGains) const {
        CardList items = GameModel::Items();
        items.Add(GameModel::EnemyItems());
        return Where(items, [&](Card item) {
            const bool gains = IsMine(item) || enemyItemGains;
            // CanGainBonus matters only for items about to gain. An enemy item without it is
            // refused when the armor is played, but the ability can still target it.
            return item != parent && item->HasActualDurability() && (item->CanGainBonus || !gains) && CanTarget(item);
        });
    }
};
