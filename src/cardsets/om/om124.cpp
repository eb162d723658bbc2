#include "cardmodel/LastingSupport.h"

// Duration 2. Heroes can't use abilities.
struct om124 final : LastingSupport<2> {
    void Init() override { Support("Sanctuary", {.cost = 2, .rarity = Common, .use = Neutral}); }
    bool CheckCanUseAbilities(Card check) override { return !check->IsHero(); }
    std::string GetPopupContentForCard(Card check) override {
        return CheckCanUseAbilities(check) ? "" : Popup("Can't use abilities.");
    }
};
