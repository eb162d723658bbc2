#include "cardmodel/SpecificCard.h"

// Duration 3. Friendly allies have steadfast.
struct om126 final : SpecificCard {
    int turnCountdown = 3;

    void Init() override { Support("Stand Firm", {.cost = 1, .rarity = Common, .use = Neutral}); }
    void OnTurnStart() override {
        if (--turnCountdown == 0) Destroy(parent);
    }
    int GetDuration() override { return turnCountdown; }
    bool CheckHasSteadfast(Card check) override { return IsMyAlly(check); }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyAlly(check) ? Popup("<b>Steadfast</b>.") : "";
    }
};
