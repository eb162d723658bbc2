/*
 * Strengthens Wild allies and rewards their kills in two steps. A fatal hit from one of them marks
 * the victim before the damage lands, and the victim's destruction then draws the card. Marks are
 * cleared at turn start and turn end.
 */
#include "cardsets/ki/Families.h"

// Duration 3. Friendly Wild allies have +1 attack. Once each turn, when one of them kills an enemy ally, draw a card.
struct ki090 final : LastingSupport<3> {
    CardList killedByWild;
    int lastDrawTurn = -1;

    void Init() override { Support("Call of the Deepwood", {.cost = 2, .rarity = Uncommon, .use = Hunter}); }
    void OnTurnStart() override {
        killedByWild.Clear();
        LastingSupport::OnTurnStart();
    }
    void OnTurnEnd() override { killedByWild.Clear(); }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (!di.Source || IsMine(card) || !IsFriendlyWildAlly(di.Source) || !IsFatal(di, di.Source, card)) return;
        if (GameModel::ItemsContains(parent) && PassivesOn()) killedByWild.Add(card);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        // The mark is removed before the turn is compared, so a second kill in the same turn uses
        // up its mark without drawing.
        const bool isPrey = killedByWild.Remove(card) && lastDrawTurn != GameModel::TurnCounter();
        if (!isPrey || !GameModel::ItemsContains(parent) || !PassivesOn()) return;
        lastDrawTurn = GameModel::TurnCounter();
        Draw();
    }
    // A card that is reset loses its mark, so its later destruction isn't taken for this kill.
    void OnCardReset(Card card) override { killedByWild.Remove(card); }
    int GetAttackValueChange(Card card) override { return IsFriendlyWildAlly(card) && PassivesOn() ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }

private:
    bool IsFriendlyWildAlly(Card card) const { return IsMyAlly(card) && card->IsA(Wild); }
};
