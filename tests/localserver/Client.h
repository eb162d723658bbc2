#pragma once
#include <doctest/doctest.h>

#include <functional>
#include <thread>

#include "Home.h"
#include "core/base/BuildConfig.h"
#include "engine/net/SocketClient.h"
#include "match/DeckText.h"
#include "match/GameModel.h"
#include "match/MatchSetup.h"
#include "match/ai/AIController.h"

// A client without a screen. The computer plays its side, the other one comes from the room; so the sides are swapped:
// Enemy is its own.
class Client : public MatchRecord {
public:
    explicit Client(Player& player) : player(player) {
        playerName = player.name;
        socket.onConnection.Add([this](bool worked) {
            REQUIRE(worked);
            socket.Login(this->player.login, this->player.token, {{"v", "5.30"}});
        });
        socket.onLogin.Add([this] {
            socket.Send(model ? "ping" : "join", {{"room", room}});
            if (model) LinkCommand();
        });
        socket.onConnectionLost.Add([this](const std::string&) {
            ++losses;
            Connect(false);
        });
        const auto read = [this](const engine::SocketClient::RoomPtr& from) {
            if (from->name == room) Read(*from);
        };
        socket.onRoomJoin.Add(read);
        socket.onRoomVariablesUpdate.Add(read);
    }

    void Enter(int id, bool throughTunnel) {
        mid = id;
        room = "game 5.30 " + std::to_string(id);
        Connect(throughTunnel);
    }
    void Connect(bool throughTunnel) {
        socket.Connect({"127.0.0.1", throughTunnel ? 1 : player.home.linkPort, BuildConfig::url + "tunnel", "orvanta"});
    }

    void Step() {
        socket.ProcessEvents();
        if (!model) return;
        const GameModel::Scope scope(*model);
        if (IsOver()) {
            if (!std::exchange(reported, true)) socket.Send("end", {{"res", Winner()}, {"room", room}});
            return;
        }
        if (!WaitsForMove()) return GameModel::Update(1);
        controllers[size_t(GameModel::CurSide())]->Update(60);
        while (computer->IsThinking()) CoroutineManager::Update();
    }

    bool IsOver() const { return model && model->gameState.IsOver(); }
    bool HasPlayedAll() const {  // a card of the other's is shown before it is cast
        return model && mpTurnIndex == int(mpHistory.size()) && !computer->IsBusy() && !other->IsBusy();
    }
    bool WaitsForMove() const {
        const auto phase = model->gameState.CurGameState();
        return phase == GameState::mulligan || phase == GameState::sacrifice || phase == GameState::action ||
               phase == GameState::target;
    }
    int Turn() const { return model ? model->turnCounter : -1; }
    const std::string& History() const { return mpHistory; }
    const std::string& Victor() const { return mpVictor; }
    std::uint64_t Hash() const {
        const GameModel::Scope scope(*model);
        return GameModel::Hash(first);
    }
    std::string Winner() const {
        const auto phase = model->gameState.CurGameState();
        const bool isMine = phase == GameState::defeat;  // of the side that is called the player's
        return phase == GameState::tie ? "DRAW" : isMine == (mpName1 == playerName) ? mpName1 : mpName2;
    }

    engine::SocketClient socket;
    int losses = 0;

private:
    void LinkCommand() override { socket.Send("cmd", {{"cmdFull", mpHistory}, {"room", room}}); }

    void Read(const engine::SocketClient::Room& from) {
        if (const std::string history = from.Text("history"); history.size() >= mpHistory.size()) mpHistory = history;
        mpState = from.Text("state");
        mpName1 = from.Text("name1");
        mpName2 = from.Text("name2");
        mpVictor = from.Text("victor");
        if (model || mpState != "playing") return;
        first = mpName1 == playerName ? OwnerSideEnum::Enemy : OwnerSideEnum::Player;
        std::array<MatchSetup::Deck, 2> decks;
        decks[size_t(first)] = DeckText::ReadIds(from.Text("deck1"));
        decks[size_t(OppositeOf(first))] = DeckText::ReadIds(from.Text("deck2"));
        model = std::make_unique<GameModel>();
        model->record = this;
        const GameModel::Scope scope(*model);
        MatchSetup::CreateCards(decks, first);
        GameModel::GameStateActivate(GameState::initializing);
        GameModel::SetCurSide(mid % 2 == 0 ? first : OppositeOf(first));
        auto own = std::make_unique<AIController>();
        own->Config = *AIConfig::Get("greedy");
        computer = own.get();
        auto replay = std::make_unique<ReplayController>();
        other = replay.get();
        controllers = {std::move(replay), std::move(own)};
    }

    Player& player;
    std::string room;
    std::unique_ptr<GameModel> model;
    std::array<std::unique_ptr<GameController>, 2> controllers;
    AIController* computer = nullptr;
    ReplayController* other = nullptr;
    OwnerSideEnum first = OwnerSideEnum::Player;
    bool reported = false;
};

inline bool WaitUntil(const std::function<bool()>& isTrue, int seconds = 60) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(seconds);
    while (std::chrono::steady_clock::now() < end) {
        if (isTrue()) return true;
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
    return false;
}
