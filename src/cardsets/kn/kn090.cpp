/*
 * Answers the ambush, attack and health queries for the player's side from one shared test, and
 * keeps no state of its own.
 */
#include "cardmodel/SpecificCard.h"

// Friendly Hunter and Wild allies have ambush. The others of them have +1 attack and +1 health.
struct kn090 final : SpecificCard {
    void Init() override {
        Ally("Drangis, Lord of the Hunt", {.cost = 6,
                                           .attack = 4,
                                           .health = 8,
                                           .sub = Wild,
                                           .rarity = Rare,
                                           .use = Hunter,
                                           .keywords = Ambush,
                                           .unique = true});
    }
    // Drangis passes Leads himself, being both Hunter and Wild, so he has to be excluded here; the
    // ambush query needs no such exclusion.
    int GetAttackValueChange(Card card) override { return card != parent && Leads(card) ? 1 : 0; }
    int GetHealthValueChange(Card card) override { return card != parent && Leads(card) ? 1 : 0; }
    bool CheckHasAmbush(Card check) override { return Leads(check); }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check, " attack and +1 health."); }

private:
    bool Leads(Card card) const {
        // Either trait is enough, and an ally with both still gets +1, not +2.
        return IsMyAlly(card) && (Has(card->UsableBy, Hunter) || card->IsA(Wild)) && PassivesOn();
    }
};
