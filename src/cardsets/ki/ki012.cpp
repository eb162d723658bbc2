/*
 * Gives up stealth when it attacks, and can move a Felinian ally from the graveyard back to the
 * deck.
 */
#include "cardmodel/SpecificCard.h"

// Stealth, predator. Felinian Scout loses stealth when it attacks. 0: Put a Felinian ally from your graveyard on top
// of your deck.
struct ki012 final : SpecificCard {
    void Init() override {
        Ally("Felinian Scout", {.cost = 2,
                                .attack = 2,
                                .health = 3,
                                .sub = Felinian,
                                .rarity = Common,
                                .use = Human,
                                .keywords = Stealth | Predator,
                                .abilityCost = 0,
                                .abilityTargets = 1});
    }
    void OnEnterCombat(Card attacker, Card) override {
        // Being attacked leaves stealth in place, since only the attacker is compared with this
        // card.
        if (attacker == parent) parent->RemoveKeywordAbility(Stealth);
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Graveyard(), [](Card card) { return GameModel::IsAllyWithAlignment(card, Felinian); });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!ally) return;
        CloseGraveyard();
        // The card leaves the graveyard before it enters the deck, so it is not listed in both. On
        // top, it is what a FelinianSeer would reveal next.
        GameModel::RemoveGraveyard(ally, true);
        GameModel::AddDeck(ally);
    }
};
