#pragma once

#include <string>
#include <string_view>

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"
#include "cardmodel/Effects.h"
#include "core/base/Routine.h"

class MatchRecord;

// What the rules tell the match screen, if there is one (GameModel::Game). Copies and matches without a screen have
// none, and no rule depends on it but through the input block. A screen overrides what it shows.
class MatchScreen {
public:
    virtual ~MatchScreen() = default;

    // Time that the player needs to see what happened; most phase changes wait for it.
    float blockedInputCountdown = 0;
    bool blockedInput = false;
    bool waitForInput = false;  // until a shown card stands still
    bool exiting = false;       // the match is being left
    bool isPaused = false;      // by a spectator
    bool firstPing = false;     // the room of a network match has not been asked yet
    virtual void BlockInput(float seconds) {
        if (seconds > blockedInputCountdown) blockedInputCountdown = seconds;
    }

    // One card's look. Numbers are read from the card itself.
    enum class Part { Face, Health, Attack, Durability, Defense, ShadowEnergy, Exhausted };
    enum class Float { Damage, Healing, HealthGain, HealthLoss };
    virtual void Show(Card, Part) {}
    virtual void ShowFloatingNumber(Card, int /*number*/, Float) {}
    virtual void StartEffect(Card, std::string_view /*name*/) {}
    virtual void StopEffect(Card, std::string_view /*name*/) {}
    virtual void Highlight(Card, bool) {}
    virtual void DrawHighlightedCards() {}
    virtual void DoEffect(Effects::EffectTypeEnum, Card /*target*/, float /*delay*/) {}
    virtual void PlaySound(std::string_view /*name*/, float /*volume*/ = 1, float /*pitch*/ = 1, float /*delay*/ = 0) {}

    // Cards that move on the board.
    enum class Move {
        ToCastPosition,
        Attached,
        Detached,
        ToGraveyard,
        FaceDown,
        FaceUp,
        DrawnFromBottom,
        DrawnFromOtherDeck,
        TrapSprung,
        JoinedCrew,
        ResourceMade,
        ResourceDestroyed,
    };
    virtual void MoveCard(Card, Move) {}
    virtual void DrawCard(Card, OwnerSideEnum) {}
    virtual void UpdateHand(bool /*force*/) {}
    virtual void UpdateHand(OwnerSideEnum, float /*seconds*/, bool /*force*/) {}
    virtual void ShowCard(Card, bool /*isPartTwo*/) {}
    virtual void HideCard() {}
    virtual void HideCardInfoPanel(Card) {}
    virtual void DeselectCard() {}  // the clicked one
    virtual Card ClickedCard() { return Card(); }
    virtual bool IsMoving(Card) { return false; }  // on the board
    virtual void Activated(Card) {}                // its cast or ability starts
    virtual void LastingEffectBegins() {}
    virtual void LastingEffectEnds(Card) {}

    // Targeting lines of a card whose targets are being picked.
    virtual void AddTarget(Card /*attacker*/, Card /*target*/) {}
    virtual void RemoveTargetingLines(Card /*attacker*/) {}
    virtual void StartTargetingLine(Card /*from*/, Card /*to*/) {}
    virtual void SetHighlightColor(Card, std::string_view /*color*/) {}

    virtual void ShowWholeBoard() {}  // the camera's overview; each action phase starts with it

    // Browsers and dialogs.
    virtual void ShowDeck(OwnerSideEnum, Card /*abilityCard*/) {}
    virtual void CloseDeck() {}
    virtual void CloseGraveyard() {}
    virtual void ShowHelp(std::string_view /*bubble*/) {}
    // One of the mission's texts, with an avatar, as it reads when the player comes to hear it.
    virtual void ShowSpeech(std::string MatchRecord::*) {}
    virtual void ShowMessageOK(const std::string&) {}
    virtual bool IsShowingMessage() { return false; }
    virtual bool CanDrawOtherGUI() { return true; }  // no dialog covers the screen

    // The line at the bottom, and the button of spectators beside it.
    virtual void SetBottomText(const std::string&) {}
    virtual void ShowPauseButton(const std::string& /*label*/) {}
    virtual bool TakePauseButtonPress() { return false; }  // since the last call

    // The whole attack as seen: the routine calls strike and strikeBack where the rules act, and cleanUp at its end.
    // None: the attack is carried out at once.
    struct AttackShow {
        Card attacker, target;
        bool targetStrikesFirst;
        void (*strike)();
        void (*strikeBack)();
        void (*cleanUp)();
    };
    virtual bool ShowAttack(const AttackShow&) { return false; }
    virtual void StartAttack(Card) {}  // the player aims

    virtual void CancelTargeting() {}  // the local player's pending choice
    virtual void StartNetworkMatch() {}
    virtual void OnMissionWon() {}  // its last words follow, and then OnVictory
    virtual void OnVictory() {}
    virtual void OnDefeat() {}
    virtual void OnDraw() {}
};

// As long as a card acts by itself, at the change of turns: nobody plays it, so the screen tells whom it has hurt.
struct LastingEffect {
    MatchScreen* screen;
    Card source;
    LastingEffect(MatchScreen* screen, Card source) : screen(screen), source(source) {
        if (screen) screen->LastingEffectBegins();
    }
    ~LastingEffect() {
        if (screen) screen->LastingEffectEnds(source);
    }
    LastingEffect(const LastingEffect&) = delete;
    LastingEffect& operator=(const LastingEffect&) = delete;
};
