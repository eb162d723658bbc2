#include "cardmodel/TakeOver.h"

// Exhaust your hero. Attach to an enemy ally that costs 3 or less. You control it, and it is disabled. Sustain: Pay 1
// resource.
struct ki105 final : TakeOver {
    void Init() override { Attachment("Kidnap!", {.cost = 0, .rarity = Common, .use = Rogue, .targets = 1}); }
    bool CanCast() override { return MyHero() && !MyHero()->IsEffectivelyExhausted() && !GetTargets().IsEmpty(); }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies_ForAttachment(),
                     [this](Card ally) { return ally->CastCost <= 3 && ally->CanCastOnSpecifiedSide(MySide()); });
    }
    void OnCast() override {
        MyHero()->SetFullyExhausted(true);
        TakeOver::OnCast();
    }
    bool PaySustainCost(Card card) override { return SustainWithResource(card); }
};
