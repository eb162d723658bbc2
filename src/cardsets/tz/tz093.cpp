#include "cardmodel/SpecificCard.h"

// When Rabble Rouser is summoned, draw a card. This turn, your Rogue allies have meek and +2 attack, and can't attack
// heroes.
struct tz093 final : SpecificCard {
    bool isActive = false;

    void Init() override {
        Ally("Rabble Rouser", {.cost = 3, .attack = 2, .health = 2, .rarity = Common, .use = Rogue});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        Draw();
        isActive = true;
    }
    void OnTurnEnd() override { isActive = false; }
    int GetAttackValueChange(Card card) override { return IsRoused(card) ? 2 : 0; }
    bool CheckHasMeek(Card check) override { return IsRoused(check); }
    bool CanBeAttackedBy(Card check, Card attacker) override {
        return !check->IsHero() || !attacker || !IsRoused(attacker) ||
               !GameModel::CheckCanUsePassiveAbilities(attacker);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }

private:
    bool IsRoused(Card card) const { return isActive && IsMyAlly(card) && Has(card->UsableBy, Rogue) && PassivesOn(); }
};
