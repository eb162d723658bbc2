#include "cardmodel/SpecificCard.h"

// Attach to an ally. It has sustain: 1 shadow energy. The hero on its side can't be healed.
struct kn153 final : SpecificCard {
    void Init() override {
        Attachment("Curse of the Aldmor",
                   {.cost = 2, .rarity = Common, .use = Neutral, .keywords = Sustain, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_AllAllies_ForAttachment(); }
    bool PaySustainCost(Card card) override { return !Afflicts(card) || PaysEnergyOrDies(card); }
    int GetHealingReduced(Card check, int amount) override { return IsHostsHero(check) ? 0 : amount; }
    std::string GetPopupContentForCard(Card check) override {
        if (Afflicts(check)) return Popup("<b>Sustain</b>: 1VA.");
        return IsHostsHero(check) ? Popup("Can't heal damage.") : "";
    }
    Card AI_PickBestTarget() override {
        return Best(GetTargets(),
                    [this](Card ally) { return IsMine(ally) ? -ally->CastCost - 1 : int(ally->CastCost); });
    }

private:
    bool IsHostsHero(Card card) const { return card->IsHero() && card->OwnerSide == parent->AttachedTo->OwnerSide; }
};
