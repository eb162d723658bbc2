#include "cardmodel/SpecificCard.h"

// Exhaust a friendly Vorrak ally. Shuffle up to 2 enemy allies that cost 4 or less into their owner's deck.
struct tz105 final : SpecificCard {
    void Init() override { Ability("Gut-Wrenching Roar", {.cost = 4, .rarity = Common, .use = Vorrak, .targets = 3}); }
    CardList GetTargets() override {
        if (targets.IsEmpty())
            return Where(GetTargets_FriendlyTypeAllies(CardSubTypeEnum::Vorrak),
                         [](Card ally) { return !ally->IsEffectivelyExhausted(); });
        return Where(GetTargets_EnemyAllies(),
                     [this](Card ally) { return ally->CastCost <= 4 && !targets.Contains(ally); });
    }
    void OnCast() override {
        for (Card ally : CardList(targets))
            if (ally == targets[0])
                ally->SetFullyExhausted(true);
            else
                ShuffleAllyIntoItsOwnersDeck(ally);
        MoveCastCardToGraveyard();
    }
};
