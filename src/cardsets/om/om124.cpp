#include "cardmodel/SpecificCard.h"

// Duration 2. Heroes can't use abilities.
struct om124 final : SpecificCard {
    int turnCountdown = 2;

    void Init() override { Support("Sanctuary", {.cost = 2, .rarity = Common, .use = Neutral}); }
    void OnTurnStart() override {
        if (--turnCountdown == 0) Destroy(parent);
    }
    int GetDuration() override { return turnCountdown; }
    bool CheckCanUseAbilities(Card check) override { return !check->IsHero(); }
    std::string GetPopupContentForCard(Card check) override {
        return CheckCanUseAbilities(check) ? "" : Popup("Can't use abilities.");
    }
};
