#include "cardmodel/SpecificCard.h"

// Exhaust a friendly ally. Deal damage to all enemy allies equal to the number of Hunter allies you control.
struct tz071 final : SpecificCard {
    void Init() override { Ability("Rain of Arrows", {.cost = 2, .rarity = Common, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_FriendlyAllies(), [](Card ally) { return !ally->IsEffectivelyExhausted(); });
    }
    void OnCast() override {
        MoveToCastPosition();
        FirstTarget()->SetFullyExhausted(true);
        const int hunters = Where(MyAllies(), [](Card ally) { return Has(ally->UsableBy, Hunter); }).Count();
        for (Card ally : CardList(TheirAllies())) SpellDamage(ally, hunters, AttackTypeEnum::None);
        MoveCastCardToGraveyard();
    }
};
