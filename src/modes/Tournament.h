#pragma once
#include <string>
#include <vector>

#include "engine/ui/InputField.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Scroll.h"
#include "modes/TournamentBracket.h"

// The screen of the tournament that the player follows: the waiting room until it begins, then its bracket.
class Tournament : public engine::Component {
public:
    engine::Ref<engine::SceneObject> loading, waitingRoom, hierarchy, seatTemplate;
    engine::Ref<engine::Text> title, type, terms, fee, rewards, notice, prizes;
    engine::Ref<engine::GridLayout> seats;
    engine::Color emptySeat;
    engine::Ref<engine::SceneObject> start, startMatch;
    engine::Ref<engine::ScrollRect> chat;
    engine::Ref<engine::Text> chatLine;
    engine::Ref<engine::InputField> chatInput;
    engine::Ref<TournamentBracket> bracket;

    void OnStart() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<Tournament>& type);

private:
    void Poll(float seconds);
    void ShowWaitingRoom();
    void ShowChat();
    void ShowBracket();

    void OnStartTournament();
    void OnLeave();
    void AskToLeave();
    void OnBack();
    void OnSend();
    void OnStartMatch();

    float delayUpdateToServer = 0, deckCheck = 0;
    std::string shownSeats, shownChat = "-", shownBracket;
};
