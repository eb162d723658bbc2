#include "cardmodel/SpecificCard.h"

// Attach to a friendly Vorrak ally. It has +2 attack and +3 health. When Pack Alpha leaves play, friendly allies gain
// +1 health.
struct va120 final : SpecificCard {
    void Init() override { Attachment("Pack Alpha", {.cost = 4, .rarity = Common, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override {
        return Where(MyAllies(), [](Card ally) {
            return ally->IsA(CardSubTypeEnum::Vorrak) && !ally->HasAttached(120, CardSet::Vessarite);
        });
    }
    void OnCast() override {
        AttachTo(FirstTarget());
        DoNewEffect(shadowWhirlingShield, FirstTarget());
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 2 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 3 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("+2 attack and +3 health.") : "";
    }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        Card host = parent->AttachedTo;
        SpecificCard::Detach(true, parentLeftPlay);
        host->UpdateHealth();  // without this card's health it may fall before it gains any
        for (Card ally : CardList(MyAllies())) {
            if (ally->CurHealth <= 0) continue;
            ally->GainHealth(1);
            DoNewEffect(healTiny, host);
        }
        if (!dontKill) parent->DestroyCard();
    }
};
