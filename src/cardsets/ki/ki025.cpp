#include "cardmodel/SpecificCard.h"

// Liam the Gold can't be frozen or disabled. Friendly Templar and Priest allies take no Poison damage and deal 1 more
// damage to Shadow allies.
struct ki025 final : SpecificCard {
    void Init() override {
        Ally("Liam the Gold",
             {.cost = 6, .attack = 2, .health = 6, .sub = Templar, .rarity = Rare, .use = Human, .unique = true});
    }
    bool CanBeFrozen() override { return !PassivesOn(); }
    bool CanBeDisabled() override { return !PassivesOn(); }
    int GetDamageReduction(Card check, int damage, Card attacker, bool, AttackTypeEnum type, bool) override {
        if (type == Poison && IsFaithful(check) && PassivesOn()) return damage;
        const bool isPunished = attacker && IsFaithful(attacker) && check->IsAlly() && Has(check->UsableBy, Shadow);
        return isPunished && PassivesOn() ? -1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsFaithful(check) && PassivesOn() ? Popup("Immune to poison damage\n+1 damage to Shadow allies") : "";
    }

private:
    bool IsFaithful(Card card) const { return IsMyAlly(card) && (card->IsA(Templar) || Has(card->UsableBy, Priest)); }
};
