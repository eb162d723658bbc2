/*
 * Notes allies about to die in combat before the damage lands, then acts when they reach the
 * graveyard. The list links the two events and is emptied at turn changes, so a survivor's entry
 * can't count on a later turn.
 */
#include "cardmodel/SpecificCard.h"

// When a friendly Vorrak ally is killed in combat, shuffle it into its owner's deck and draw a card.
struct kn118 final : SpecificCard {
    CardList alliesKilledInCombat;

    void Init() override {
        Ally("Soothjaw", {.cost = 4,
                          .attack = 3,
                          .health = 5,
                          .sub = CardSubTypeEnum::Vorrak,
                          .rarity = Uncommon,
                          .use = Vorrak,
                          .attackType = Claw,
                          .unique = true});
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        // Damage equal to the current health is enough: 3 against 3 is noted, 2 against 3 is not.
        if (IsMyAlly(damagedCard) && damagedCard->IsA(CardSubTypeEnum::Vorrak) && di.Damage >= damagedCard->CurHealth &&
            GameModel::Data().InCombat && PassivesOn())
            alliesKilledInCombat.Add(damagedCard);
    }
    void OnEnterGraveyard(Card card) override {
        // Remove both tests for the entry and uses it up.
        if (!alliesKilledInCombat.Remove(card) || !GameModel::GraveyardContains(card)) return;
        // Saved before the owner is restored below: the card goes to its original owner's deck,
        // but this side draws.
        const OwnerSideEnum side = card->OwnerSide;
        GameModel::RemoveGraveyard(card, true);
        card->OwnerSide = card->OriginalOwner;
        GameModel::AddDeck(card);
        GameModel::ShuffleDeck(card->OwnerSide);
        card->ResetCard(OwnerSideEnum::Unset);
        GameModel::Draw(side);
    }
    void OnTurnStart() override { alliesKilledInCombat.Clear(); }
    void OnTurnEnd() override { alliesKilledInCombat.Clear(); }
};
