#include "cardmodel/SpecificCard.h"

// When Vagner the Noxious is summoned, he deals 1 Poison damage to an enemy ally. Enemy allies that take Poison damage
// are poisoned.
struct ki171 final : SpecificCard {
    void Init() override {
        Ally("Vagner the Noxious",
             {.cost = 3, .attack = 2, .health = 5, .sub = Ravager, .rarity = Rare, .use = Neutral, .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (PassivesOn()) DealDamage(FirstTarget(), 1, Poison);
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        const bool isSick = di.Damage != 0 && di.DamageType == Poison && card->IsAlly() && !IsMine(card);
        if (isSick && PassivesOn()) card->Poison(parent);
    }
};
