#include "cardmodel/SpecificCard.h"

// 4VA: Put the top 3 cards of both decks into their graveyards. Deal 1 damage to an enemy for each ally among them.
struct kn010 final : SpecificCard {
    int discards = 0;  // of both decks; the damage follows the third
    int discardedAllies = 0;

    void Init() override { Hero("Praxix", {.health = 28, .use = Shadow | Elemental, .abilityCost = 4}); }
    int NumberOfAbilityTargets() override {
        return discards == 3 && discardedAllies > 0 && !GetAbilityTargets().IsEmpty();
    }
    CardList GetAbilityTargets() override { return GetTargets_AllEnemies(); }
    void OnUseAbility() override {
        MoveToCastPosition();
        if (discards == 3) {
            if (Card target = FirstTarget(); target && !IsImmune(target)) DealDamage(target, discardedAllies);
            StartOver();
            return;
        }
        for (OwnerSideEnum side : {GameModel::CurSide(), GameModel::EnemySide()}) {
            const CardList& deck = GameModel::Deck(side);
            if (!deck.IsEmpty() && deck.Last()->IsAlly()) ++discardedAllies;
            DiscardTopCard(side);
        }
        ++discards;
        GameModel::QueuePart2(parent);
        UpdateHand(true);
    }
    int ShowXForTargetButton() override { return discardedAllies; }
    bool ShowDoneInsteadOfCancel() override { return discards == 3; }
    bool OnCanceled() override {
        StartOver();
        return false;
    }
    void OnTurnStart() override { StartOver(); }

private:
    void StartOver() { discards = discardedAllies = 0; }
};
