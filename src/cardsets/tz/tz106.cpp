#include "cardmodel/SpecificCard.h"

// Play only if you control 2 or more Vorrak allies. Destroy an enemy ally. Your Vorrak allies gain 1 health.
struct tz106 final : SpecificCard {
    void Init() override { Ability("Torn Apart", {.cost = 4, .rarity = Common, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    bool CanCast() override { return MyAllies(CardSubTypeEnum::Vorrak).Count() >= 2 && !GetTargets().IsEmpty(); }
    void OnCast() override {
        SpellDamage(FirstTarget(), 99);
        for (Card ally : MyAllies(CardSubTypeEnum::Vorrak)) ally->GainHealth(1);
        MoveCastCardToGraveyard();
    }
};
