#include "cardmodel/SpecificCard.h"

// During the turn they are summoned, enemy allies have meek and -4 attack, and can't attack heroes. While Towering
// Brute is damaged, it has +2 attack and can't be targeted by abilities of opposing allies and items.
struct tz020 final : SpecificCard {
    void Init() override {
        Ally("Towering Brute", {.cost = 4,
                                .attack = 2,
                                .health = 6,
                                .sub = Ravager,
                                .rarity = Uncommon,
                                .use = Shadow,
                                .attackType = Claw});
        parent->DisplayKeywords = Meek;
    }
    int GetAttackValueChange(Card card) override {
        if (card == parent) return parent->IsDamaged() && PassivesOn() ? 2 : 0;
        return card->IsAlly() && !IsMine(card) && card->JustSummoned && PassivesOn() ? -4 : 0;
    }
    bool CheckHasMeek(Card check) override {
        return check->IsAlly() && !IsMine(check) && WasSummonedThisTurn(check) && PassivesOn();
    }
    bool CanBeAttackedBy(Card check, Card attacker) override {
        return !check->IsHero() || IsMyTurn() || !attacker || IsMine(attacker) || !WasSummonedThisTurn(attacker) ||
               !PassivesOn();
    }
    bool CanBeTargeted(Card check, Card targeter, bool isAttackTarget) override {
        if (check != parent || IsMyTurn() || !targeter || targeter->IsHero() || targeter->IsAbility()) return true;
        return isAttackTarget || GameModel::Data().IsAttacking || !parent->IsDamaged() || !PassivesOn();
    }
    std::string GetPopupContentForCard(Card check) override {
        const int change = GetAttackValueChange(check);
        if (change == 0) return "";
        return Popup(change == 2 ? "+2 attack and can't be targeted by abilities of opposing allies and items."
                                 : "-4 attack and <b>meek</b>");
    }
};
