#include "cardmodel/SpecificCard.h"

// When Balefor the Brutal is summoned, you may exile your weapon or armor to exile the enemy ally that costs the most.
// If there is no enemy ally, he deals 3 damage to the enemy hero.
struct ki149 final : SpecificCard {
    void Init() override {
        Ally("Balefor the Brutal",
             {.cost = 5, .attack = 4, .health = 3, .sub = Scaleforge, .rarity = Rare, .use = Shadow, .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where({MyWeapon(), MyArmor()}, [](Card gear) { return static_cast<bool>(gear); });
    }
    bool ShowDoneInsteadOfCancel() override { return true; }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        GameModel::Exile(FirstTarget(), true, false);
        Card victim = Best(TheirAllies(), [](Card ally) { return int(ally->CastCost); });
        if (!victim)
            DealDamage(TheirHero(), 3);
        else if (!GameModel::CheckHasSteadfast(victim))
            GameModel::Exile(victim, true, false);
    }
};
