#pragma once

#include "cardmodel/SpecificCard.h"

// The two kinds of cards that seek: their side searches its deck for a card and takes it into its hand. Both name what
// they look for in IsSought.

// Seeks with an ability. Paying for it opens the deck as a second part, which can't be cancelled any more.
struct SeekAbility : SpecificCard {
    bool isPartTwo = false;

    virtual bool IsSought(Card card) const = 0;
    bool CanUseAbility() override {
        return !GameModel::Deck().IsEmpty() && !GameModel::IsHandFull(GameModel::CurSide());
    }
    int NumberOfAbilityTargets() override { return isPartTwo; }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Deck(), [this](Card card) { return IsSought(card); });
    }
    void StartTargeting() override { StartTargetingForSeek(); }
    bool CanBeCanceled() override { return false; }
    bool ShowDoneInsteadOfCancel() override { return true; }
    void OnUseAbility() override { SeekInTwoParts(); }

protected:
    // True when the card was sought.
    bool SeekInTwoParts() {
        if (std::exchange(isPartTwo, false)) {
            DoSeek(true);
            return true;
        }
        if (parent->IsDead()) return false;
        MoveToCastPosition();
        isPartTwo = true;
        GameModel::QueuePart2(parent);
        return false;
    }
};

// An ally that seeks when it is summoned.
struct SeekWhenSummoned : SpecificCard {
    virtual bool IsSought(Card card) const = 0;
    bool CanCast() override { return !parent->Unique || CanCastOnlyOneAlly(); }  // it may find nothing
    int NumberOfTargets() override {
        return !GameModel::AlliesContains(parent) && !GameModel::Deck().IsEmpty() &&
               !GameModel::IsHandFull(GameModel::CurSide()) && PassivesOn();
    }
    CardList GetTargets() override {
        return Where(GameModel::Deck(), [this](Card card) { return IsSought(card); });
    }
    CardList GetAbilityTargets() override { return GetTargets(); }  // what the open deck offers
    void StartTargeting() override { StartTargetingForSeek(); }
    bool CanBeCanceled() override { return false; }
    bool ShowDoneInsteadOfCancel() override { return true; }
    bool DisableDragWhenCast() override { return true; }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (PassivesOn()) DoSeek();
    }

protected:
    // The card sought goes on top of the deck instead. Answers whether there was one.
    bool SeekOntoDeck() {
        Card sought = FirstTarget();
        DoSeek();
        if (!sought || !GameModel::HandContains(sought)) return false;
        GameModel::RemoveHand(sought);
        GameModel::AddDeck(sought);
        return true;
    }
};
