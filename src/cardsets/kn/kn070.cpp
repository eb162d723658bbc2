/*
 * Gives a passive bonus by answering the attack and health queries, which share one test and so
 * can't disagree.
 */
#include "cardmodel/SpecificCard.h"

// Other friendly Yari allies have +1 attack and +1 health.
struct kn070 final : SpecificCard {
    void Init() override {
        Ally("Xander, Yari Captain",
             {.cost = 5, .attack = 4, .health = 6, .sub = Yari, .rarity = Rare, .use = Warrior, .unique = true});
    }
    int GetAttackValueChange(Card card) override { return Leads(card) ? 1 : 0; }
    int GetHealthValueChange(Card card) override { return Leads(card) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and +1 health."); }

private:
    // Evaluated anew each time, so the bonus ends once Xander's passives are off or the ally
    // changes sides.
    bool Leads(Card card) const { return card != parent && IsMyAlly(card) && card->IsA(Yari) && PassivesOn(); }
};
