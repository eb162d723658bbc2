#include "cardmodel/SpecificCard.h"

// When Emi is summoned, draw a card. An ally that deals combat damage to her as the attacker, or that is a Dragon, is
// destroyed. When Emi is destroyed, shuffle her into her owner's deck.
struct ki094 final : SpecificCard {
    bool shuffleIntoOwnerDeck = false;

    void Init() override {
        Ally(
            "Emi",
            {.cost = 2, .attack = 1, .health = 1, .rarity = Epic, .use = Priest, .attackType = Arcane, .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        MoveToCastPosition();
        Draw();
    }
    void OnAttackDamage(Card attacker, Card target) override {
        const bool isPunished =
            target == parent && attacker->IsAlly() && (attacker == GameModel::Data().Attacker || attacker->IsA(Dragon));
        if (!isPunished || !PassivesOn()) return;
        DealDamage(attacker, 99);
        if (GameModel::StillInPlayAndAlive(attacker)) return;
        GameModel::OnKillsInCombat(parent, attacker);
        GameModel::Data().AbortCombat = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && card->IsAlly() && PassivesOn()) shuffleIntoOwnerDeck = true;
    }
    void OnEnterGraveyard(Card card) override {
        if (card != parent || !std::exchange(shuffleIntoOwnerDeck, false) || !GameModel::GraveyardContains(card))
            return;
        GameModel::RemoveGraveyard(card, true);
        card->OwnerSide = card->OriginalOwner;
        GameModel::AddDeck(card);
        GameModel::ShuffleDeck(card->OwnerSide);
        card->ResetCard(OwnerSideEnum::Unset);
    }
};
