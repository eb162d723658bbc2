#pragma once

#include "cardmodel/SpecificCard.h"

// An attachment whose side controls the ally that carries it.
struct TakeOver : SpecificCard {
    bool hasSwitched = false;

    void OnCast() override {
        Card ally = FirstTarget();
        hasSwitched = ally && !GameModel::CheckImmuneToEnemyAttachments(ally);
        if (hasSwitched) GameModel::SwitchSidesAlly(ally);
        SpecificCard::OnCast();
    }
    // The ally goes home, unless something else has brought it there.
    void Detach(bool dontKill, bool parentLeftPlay) override {
        Card ally = parent->listedIn;
        const bool isAway = hasSwitched && IsMine(ally);
        SpecificCard::Detach(dontKill, parentLeftPlay);
        if (isAway && ally->CanCastOnSpecifiedSide(ally->EnemySide()))
            GameModel::SwitchSidesAlly(ally, parentLeftPlay || ally->CurHealth <= 0);
    }
};
