#include "cardmodel/SpecificCard.h"

// Attach to a friendly Vorrak ally. When it kills an enemy ally, it gains +1 health. When it damages the enemy hero,
// your hero gains +1 health.
struct ki118 final : SpecificCard {
    void Init() override { Attachment("Consumption", {.cost = 2, .rarity = Rare, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_FriendlyAllies_ForAttachment(),
                     [](Card ally) { return ally->IsA(CardSubTypeEnum::Vorrak) || ally->UsableBy == Vorrak; });
    }
    void OnAfterDamage(Card card, DamageInfo& di) override {
        if (!IsMyHost(di.Source) || IsMine(card) || !PassivesOn()) return;
        if (card->IsAlly() && card->CurHealth <= 0) di.Source->GainHealth(1);
        if (card->IsHero() && di.Damage > 0) MyHero()->GainHealth(1);
    }
};
