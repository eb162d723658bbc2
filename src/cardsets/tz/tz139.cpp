#include "cardmodel/SpecificCard.h"

// Duration 1. Your allies have +1 attack. The first 2 times each turn that one of your allies kills an enemy ally,
// draw a card and take control of the active location.
struct tz139 final : SpecificCard {
    int usesThisTurn = 0;

    void Init() override { Support("Invasion", {.cost = 3, .rarity = Common, .use = Shadow}); }
    int GetDuration() override { return 1; }
    void OnTurnStart() override { Destroy(parent); }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) ? 1 : 0; }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (usesThisTurn > 1 || !di.Source || !IsMyAlly(di.Source) || IsMine(damagedCard) ||
            !IsFatal(di, di.Source, damagedCard))
            return;
        ++usesThisTurn;
        Draw();
        if (Card location = GameModel::GetActiveLocation()) location->OwnerSide = MySide();
    }
    void OnTurnEnd() override { usesThisTurn = 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};
