#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +4 attack and +4 health. Your opponent can't target cards attached to it.
struct kn129 final : SpecificCard {
    void Init() override { Attachment("Exaltation", {.cost = 5, .rarity = Uncommon, .use = Elemental, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 4 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 4 : 0; }
    bool CanBeTargeted(Card card, Card targeter, bool) override {
        return !targeter || IsMine(targeter) || !card->listedIn || !IsMyHost(card->listedIn);
    }
    std::string GetPopupContentForCard(Card check) override {
        if (IsMyHost(check)) return Popup("+4 attack and +4 health.");
        return CanBeTargeted(check, GameModel::GetHero(), false) ? "" : Popup("Can't be targeted.");
    }
};
