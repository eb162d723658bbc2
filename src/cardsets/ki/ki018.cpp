#include "cardmodel/SeekCards.h"

// Predator. When King Felix III is summoned, other friendly Felinian allies gain +1 attack and +1 health. When a
// Felinian's ability discards him, friendly Felinian allies gain the same. 1VA: Put a Felinian ally from your deck on
// top of it.
struct ki018 final : SeekAbility {
    void Init() override {
        Ally("King Felix III", {.cost = 5,
                                .attack = 5,
                                .health = 4,
                                .sub = Felinian,
                                .rarity = Epic,
                                .use = Human,
                                .keywords = Predator,
                                .abilityCost = 1,
                                .unique = true});
        parent->UsesShadowEnergy = true;
    }
    bool IsSought(Card card) const override { return GameModel::IsAllyWithAlignment(card, Felinian); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (PassivesOn()) Inspire();
    }
    void OnDiscardedByFelinianAbility() override { Inspire(); }
    void OnUseAbility() override {
        Card sought = FirstTarget();
        if (!SeekInTwoParts() || !sought || !GameModel::HandContains(sought)) return;
        GameModel::RemoveHand(sought);
        GameModel::AddDeck(sought);
    }

private:
    void Inspire() const {
        for (Card ally : CardList(MyAllies()))
            if (ally != parent && GameModel::IsAllyWithAlignment(ally, Felinian)) Gain(ally, 1, 1);
    }
};
