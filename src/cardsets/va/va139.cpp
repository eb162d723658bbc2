/*
 * Weakens an enemy weapon or armor in two ways. Defense is a stored value, lowered on attaching
 * and given back on detaching, while the attack and durability penalties are answers to queries
 * about the host and need no undoing.
 */
#include "cardmodel/SpecificCard.h"

// Attach to an enemy weapon or armor. It has -2 attack or -2 defense, and loses 1 more durability when used in combat.
struct va139 final : SpecificCard {
    void Init() override { Attachment("Poor Quality", {.cost = 2, .rarity = Common, .use = Human, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_AllEnemyItemsOnly(), [](Card item) {
            // Skipping items that already carry this card keeps its penalties from stacking on one
            // item.
            return (item->IsWeapon() || item->IsArmor()) && !item->HasAttached(139, CardSet::Vessarite);
        });
    }
    void OnCast() override {
        AttachTo(FirstTarget());
        // Has to follow AttachTo, because ChangeDefense finds the item through parent->AttachedTo.
        ChangeDefense(-2);
    }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        // Runs before the base Detach because it still needs parent->AttachedTo. Armor with 3
        // defense went to 1 and is now set back to 3.
        ChangeDefense(2);
        SpecificCard::Detach(dontKill, parentLeftPlay);
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) && card->IsWeapon() ? -2 : 0; }
    int GetExtraDurabilityLoss(Card card) override { return IsMyHost(card) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        if (!IsMyHost(check)) return "";
        return Popup(check->IsArmor() ? "-2 defense, and loses 1 additional durability when used in combat."
                                      : "-2 attack, and loses 1 additional durability when used in combat.");
    }

private:
    void ChangeDefense(int change) const {  // only armor has any
        parent->AttachedTo->SetDefense(parent->AttachedTo->Defense + change);
    }
};
