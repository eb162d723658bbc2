/*
 * A trap that turns into a support by rewriting its own type fields when an enemy ally attacks.
 * From then on parent->IsSupport() tells the methods which phase the card is in: it stops a second
 * trigger, switches on the bonus and lets the turn end destroy the card.
 */
#include "cardmodel/SpecificCard.h"

// When an enemy ally attacks, turn Alarm Trap face up. Until the end of your next turn, it gives friendly Wild and
// Hunter allies +1 attack and haste.
struct ki081 final : SpecificCard {
    void Init() override { Trap("Alarm Trap", {.cost = 2, .rarity = Uncommon, .use = Hunter}); }
    void OnAttackBy(Card attacker, Card) override {
        if (parent->IsSupport() || !attacker->IsAlly() || IsMine(attacker) || !IsTrapReady()) return;
        Card trap = parent;
        GameModel::TriggerTrap(trap, MySide());
        // If another copy is already a support on your side, this one is destroyed, so the +1
        // attack doesn't stack.
        const bool isRinging =
            Any(MyItems(), [trap](Card item) { return item != trap && item->IsSameCard(trap) && item->IsSupport(); });
        if (isRinging) {
            trap->DestroyCard();
        } else {
            trap->IsPlayedFaceDown = false;
            trap->CardType = CardTypeEnum::Ability;
            trap->CardSubType = CardSubTypeEnum::Support;
            trap->SummonedAlready = true;
            // Taken out and added again after the type change, so AddItem receives it as a
            // support.
            GameModel::RemoveItem(trap);
            GameModel::AddItem(trap);
        }
        GameModel::ShowCardForPlayer(trap);
        UpdateHand(true);
        GameModel::RefreshStatus();
    }
    void OnTurnEnd() override {
        if (parent->IsSupport()) parent->DestroyCard();
    }
    // Haste shares the condition of the attack bonus, so a change there changes both.
    bool CheckHasHaste(Card card) override { return GetAttackValueChange(card) > 0; }
    int GetAttackValueChange(Card card) override {
        return parent->IsSupport() && IsMyAlly(card) && (card->IsA(Wild) || Has(card->UsableBy, Hunter)) ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and haste."); }
};
