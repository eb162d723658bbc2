#include "cardmodel/SpecificCard.h"

// 1D: Destroy a ship, or all enemy items lose 2 durability.
struct ki134 final : SpecificCard {
    void Init() override {
        Artifact("Flaming Pitch",
                 {.cost = 3, .durability = 1, .rarity = Uncommon, .use = Human, .abilityCost = 1, .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    CardList GetAbilityTargets() override {
        CardList all;
        if (TheirHero() && Any(TheirItems(), IsThing)) all.Add(TheirHero());
        for (OwnerSideEnum side : {TheirSide(), MySide()})
            if (Card ship = GameModel::GetShipForSide(side)) all.Add(ship);
        return all;
    }
    void OnUseAbility() override {
        Card target = FirstTarget();
        if (!target) return;
        if (target->IsHero()) {
            for (Card item : Where(TheirItems(), IsThing)) {
                const int times = item->Durability > 1 ? 2 : 1;
                for (int i = 0; i < times; ++i) item->DecreaseDurability(false, false);
            }
        } else {
            Destroy(target);
        }
        LoseDurability();
    }

private:
    static bool IsThing(Card card) { return card->IsItem(); }
};
