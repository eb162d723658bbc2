#include "cardmodel/SpecificCard.h"

// When Bombcore Extractor is summoned, exile a weapon or armor of yours to deal Fire damage equal to its cost to any
// hero or ally.
struct ki053 final : SpecificCard {
    void Init() override {
        Ally("Bombcore Extractor", {.cost = 5,
                                    .attack = 4,
                                    .health = 5,
                                    .sub = Scaleforge,
                                    .rarity = Common,
                                    .use = Shadow,
                                    .attackType = Fire});
    }
    int NumberOfTargets() override { return TargetsIfAny(2); }
    CardList GetTargets() override {
        if (targets.IsEmpty()) return Where(MyItems(), [](Card card) { return card->IsWeapon() || card->IsArmor(); });
        return Where(HeroesAndAllies(), [this](Card card) { return CanTarget(card); });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (targets.Count() == 2 && PassivesOn()) {
            const int cost = FirstTarget()->CastCost;
            GameModel::Exile(FirstTarget(), true, false);
            if (targets[1]->CanBeDamaged(false)) DealDamage(targets[1], cost, Fire);
        }
        ClearTargets();
    }
};
