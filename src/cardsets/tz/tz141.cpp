#include "cardmodel/SpecificCard.h"

// Duration 1. Heroes and allies have no passive abilities. When you play Groundshift, exile the active location, and
// draw a card if you control an ally.
struct tz141 final : SpecificCard {
    void Init() override { Support("Groundshift", {.cost = 2, .rarity = Rare, .use = Neutral}); }
    int GetDuration() override { return 1; }
    void OnTurnStart() override { Destroy(parent); }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (!MyAllies().IsEmpty()) Draw();
        if (Card location = GameModel::GetActiveLocation()) GameModel::Exile(location, true, false);
    }
    bool CheckCanUsePassiveAbilities(Card check) override { return !check->IsHero() && !check->IsAlly(); }
    std::string GetPopupContentForCard(Card check) override {
        return CheckCanUsePassiveAbilities(check) ? "" : Popup("Lost all passive abilities.");
    }
};
