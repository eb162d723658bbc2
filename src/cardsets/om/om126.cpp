#include "cardmodel/LastingSupport.h"

// Duration 3. Friendly allies have steadfast.
struct om126 final : LastingSupport<3> {
    void Init() override { Support("Stand Firm", {.cost = 1, .rarity = Common, .use = Neutral}); }
    bool CheckHasSteadfast(Card check) override { return IsMyAlly(check); }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyAlly(check) ? Popup("<b>Steadfast</b>.") : "";
    }
};
