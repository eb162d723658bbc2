#include "cardmodel/SpecificCard.h"

// Draw a card. Attach to a friendly ally until the start of your next turn. It has ambush and stealth.
struct om072 final : SpecificCard {
    void Init() override { Attachment("Silent Strike", {.cost = 2, .rarity = Common, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnCast() override {
        if (!parent->SummonedAlready) Draw();
        AttachTo(FirstTarget());
    }
    void OnTurnStart() override { Destroy(parent); }
    bool CheckHasAmbush(Card check) override { return IsMyHost(check); }
    bool CheckHasStealth(Card check) override { return IsMyHost(check); }
};
