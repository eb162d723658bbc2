/*
 * A support that grants its bonuses by answering queries about friendly allies.
 */
#include "cardmodel/SpecificCard.h"

// Duration 1. Friendly allies have +1 attack, ambush and stealth.
struct va108 final : SpecificCard {
    void Init() override { Support("Lay Low", {.cost = 2, .rarity = Common, .use = Rogue}); }
    int GetDuration() override { return 1; }
    // No turns are counted: the first call ends it, so a larger GetDuration alone would not make
    // it last.
    void OnTurnStart() override { Destroy(parent); }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) ? 1 : 0; }
    // Unlike the attack bonus, this also needs the game's consent.
    bool CheckHasAmbush(Card card) override { return IsMyAlly(card) && GameModel::CheckCanUseAmbush(card); }
    bool CheckHasStealth(Card card) override { return IsMyAlly(card) && GameModel::CheckCanUseStealth(card); }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyAlly(check) ? Popup("+1 attack, <b>ambush</b> and <b>stealth</b>.") : "";
    }
};
