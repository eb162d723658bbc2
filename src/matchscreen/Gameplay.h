#pragma once
#include <array>
#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "core/base/Routine.h"
#include "engine/render/Camera.h"
#include "match/GameController.h"
#include "match/GameModel.h"
#include "match/ai/AIStallWatchdog.h"
#include "matchscreen/MoveReport.h"

class CardObject;
class MatchHud;
class NetworkMatch;

// The match on the screen: it makes the match and an object for each of its cards, lays them out, lets the sides play,
// and shows what the rules tell it. One object of the match scene carries it and lives as long as one match.
//
// Its sources: Gameplay.cpp (set-up), GameplayFrame.cpp (the frame), GameplayLayout.cpp (cards on the board),
// GameplayZoom.cpp (a card looked at), GameplayScreen.cpp (what the rules ask for).
class Gameplay final : public engine::Component, public MatchScreen {
public:
    static Gameplay* Instance();  // null outside a match

    // --- scene ---
    engine::Ref<engine::SceneObject> masterParent;  // the board's root: zones are relative to it
    engine::Ref<engine::SceneObject> playerPlaymat, enemyPlaymat, ground;
    engine::Ref<engine::SceneObject> playerPets, opponentPets;
    engine::Ref<engine::SceneObject> atmosphericEffects;
    engine::Ref<engine::SceneObject> sacrificePlace;  // glows while the player may sacrifice a card there
    engine::Ref<MatchHud> hud;
    engine::Ref<NetworkMatch> network;  // what another player's match adds

    // --- the match ---
    std::unique_ptr<GameModel> gameModel;
    std::array<std::unique_ptr<GameController>, 2> controllers;  // by side
    std::array<std::vector<int>, 2> cards;                       // the decks, cosmetics included
    AIStallWatchdog aiWatchdog;
    bool loadingScene = false;  // the screen is being left: nothing runs any more

    MoveReport report;           // of the opponent's turn
    Card clickedCard;            // looked at before the camera
    Card clickedLastCard;        // and the one before
    Card clickedCardAttachment;  // lifted out of the fan beside it
    std::array<std::deque<Card>, 2> drawQueue;
    std::array<int, 2> drawCardInProcess{};
    float blockedPopupCountdown = 0;
    std::string cardLanguage;  // of the faces
    static constexpr float DRAW_DELAY = 0.7f;

    CardObject* ObjectOf(Card card) const;  // null for a card without one
    void BlockPopups(float seconds);
    void PauseControllers(float seconds);
    bool IsInputBlocked() const;
    bool IsPlayersTurn() const;        // and the player takes part
    bool IsAnimationsDone() const;     // the board stands still and may be touched
    bool IsReadable(Card card) const;  // it stands still and has its face
    bool IsTweening(Card card) const;  // flies from the deck
    void CardClick(Card card);         // no card: the table
    void ShowNeighbour(int step);      // in the hand, of the card that is looked at
    void OnMouseOver(CardObject& object);
    void OnMouseOut(CardObject& object);
    // Everybody's card objects are gone after the end of the match.
    void DestroyCardObjects();
    void Leave();                    // without an end: who only watches, or never met his opponent
    std::string WhatIsLost() const;  // by who leaves now, as a question to him; empty: nothing

    // --- MatchScreen ---
    void BlockInput(float seconds) override;
    void BlockInput(bool isBlocked) { blockedInput = isBlocked; }
    void Show(Card card, Part part) override;
    void ShowFloatingNumber(Card card, int number, Float kind) override;
    void StartEffect(Card card, std::string_view name) override;
    void StopEffect(Card card, std::string_view name) override;
    void Highlight(Card card, bool isOn) override;
    void DrawHighlightedCards() override;
    void DoEffect(Effects::EffectTypeEnum effect, Card target, float delay) override;
    void PlaySound(std::string_view name, float volume, float pitch, float delay) override;
    void MoveCard(Card card, Move move) override;
    void DrawCard(Card card, OwnerSideEnum side) override;
    void UpdateHand(bool force) override;
    void UpdateHand(OwnerSideEnum side, float seconds, bool force) override;
    void ShowCard(Card card, bool isPartTwo) override;
    void HideCard() override;
    void HideCardInfoPanel(Card card) override;
    void DeselectCard() override;
    Card ClickedCard() override { return clickedCard; }
    bool IsMoving(Card card) override;
    void Activated(Card card) override;
    void LastingEffectBegins() override;
    void LastingEffectEnds(Card source) override;
    void AddTarget(Card attacker, Card target) override;
    void RemoveTargetingLines(Card attacker) override;
    void StartTargetingLine(Card from, Card to) override;
    void SetHighlightColor(Card card, std::string_view color) override;
    void ShowWholeBoard() override;
    void ShowDeck(OwnerSideEnum side, Card abilityCard) override;
    void CloseDeck() override;
    void CloseGraveyard() override;
    void ShowHelp(std::string_view topic) override;
    void ShowSpeech(std::string MatchRecord::*text) override { speech = text; }
    void ShowMessageOK(const std::string& text) override;
    bool IsShowingMessage() override;
    bool CanDrawOtherGUI() override;
    void SetBottomText(const std::string& text) override;
    void ShowPauseButton(const std::string& label) override;
    bool TakePauseButtonPress() override;
    bool ShowAttack(const AttackShow& show) override;
    void StartAttack(Card card) override;
    void CancelTargeting() override;
    void StartNetworkMatch() override;
    void OnMissionWon() override;
    void OnVictory() override { End("victory"); }
    void OnDefeat() override { End("defeat"); }
    void OnDraw() override { End("draw"); }

    // --- Component ---
    void OnCreated() override;
    void OnStart() override;
    void OnFrame(float seconds) override;
    void OnDestroyed() override;
    static void Describe(engine::Type<Gameplay>& type);

private:
    // Gameplay.cpp
    void Init();
    Routine _Start();
    Routine _End(const char* result);
    Routine _StartNetworkMatch();
    void Resume();
    Routine CreateObjects();
    CardObject* CreateObject(Card card, const glm::vec3& place, bool isFaceUp);
    void SetPlaymat(engine::SceneObject& surface, int number);
    void End(const char* result);
    void CountUnseenEnd() const;

    // GameplayFrame.cpp
    void Step(float seconds);
    void FollowLanguage();  // of card texts
    void UpdateAIWatchdog();
    void EndInputBlock();

    // GameplayLayout.cpp
    void Place(Card card, const glm::vec3& place, const glm::vec3& angles, float delay);
    void PlacePage(const CardList& page);
    void StackAttachments(Card host);
    void ProcessDrawCard(OwnerSideEnum side);
    Routine OnDrawCardComplete(Card card, OwnerSideEnum side);

    // GameplayZoom.cpp
    void LookAt(Card card, bool isPartTwo);
    void FanAttachment(Card card, int place, float seconds, float delay);
    bool ClickAttachment(Card card);

    std::vector<engine::Ref<CardObject>> objects;  // by guid
    bool playedTurnStart = false;
    std::vector<std::pair<Card, int>> healthBefore;  // a lasting effect acted
    float drawQueueCountdown = 0;
    std::string MatchRecord::*speech = nullptr;  // waits until no menu lies open
    float secondsToRead = 0;                     // of the card that the opponent shows
    float unsettledSeconds = 0;                  // of the board, while the player could go on
    int environment = 0;
};
