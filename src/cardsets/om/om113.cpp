#include "cardmodel/SpecificCard.h"

// This turn, friendly allies have +1 attack and ambush, and enemy cards can't use stealth.
struct om113 final : SpecificCard {
    void Init() override { Support("Nocturnal Advantage", {.cost = 3, .rarity = Common, .use = Shadow}); }
    void OnTurnEnd() override { Destroy(parent); }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) ? 1 : 0; }
    bool CheckHasAmbush(Card check) override { return IsMyAlly(check); }
    bool CheckCanUseStealth(Card check) override { return IsMine(check); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and <b>ambush</b>."); }
};
