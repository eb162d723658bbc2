#include "cardmodel/SpecificCard.h"

// 0VA: Able Garrison becomes a 2/3 Yari ally with defender. Use only if an attachment was played this turn.
struct ki065 final : SpecificCard {
    void Init() override {
        Artifact("Able Garrison", {.cost = 1, .rarity = Common, .use = Warrior, .abilityCost = 0});
        parent->UsesShadowEnergy = true;
    }
    bool CanUseAbility() override { return parent->IsItem() && GameModel::Data().NumAttachmentsSummonedThisTurn > 0; }
    void OnUseAbility() override { BecomeAlly(Yari, Sword, 2, 3); }
    bool CheckIsDefender(Card check, Card) override { return check == parent && parent->IsAlly() && PassivesOn(); }
};
