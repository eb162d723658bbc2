#include "cardmodel/SpecificCard.h"

// When an enemy ally that costs 5 or more enters play, reveal Rolling Boulders. Return that ally to its owner's hand
// and draw a card.
struct om051 final : SpecificCard {
    void Init() override { Trap("Rolling Boulders", {.cost = 3, .rarity = Common, .use = Hunter}); }
    void OnSummonedOrEnteredPlay(Card card) override {
        const GameData& data = GameModel::Data();
        if (IsMyTurn() ? data.TrapTriggeredForActivePlayer : data.TrapTriggeredNonActivePlayer) return;
        if (!card->IsAlly() || IsMine(card) || card->CastCost <= 4 || card->CurHealth <= 0) return;
        if (!GameModel::AlliesContains(card) || !PassivesOn()) return;
        if (!GameModel::IsHandFull(card->OriginalOwner)) GameModel::ReturnAllyToHandFromPlay(card, true);
        Draw();
        Spring();
    }
};
