#include "cardmodel/LastingSupport.h"

// Duration 2. Allies that cost 5 or more can't attack.
struct om108 final : LastingSupport<2> {
    void Init() override { Support("Outwitted", {.cost = 2, .rarity = Common, .use = Human}); }
    bool CanAttack(Card check) override { return !check->IsAlly() || check->CastCost < 5; }
    std::string GetPopupContentForCard(Card check) override { return CanAttack(check) ? "" : Popup("Can't attack."); }
};
