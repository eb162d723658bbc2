#pragma once
#include <string>
#include <vector>

#include "engine/ui/InputField.h"
#include "engine/ui/Lists.h"
#include "engine/ui/Scroll.h"
#include "modes/LobbyRules.h"

class ChoiceButtons;
class Lobby;

// A game in the lobby's list.
class LobbyListItem : public engine::Component {
public:
    engine::Ref<engine::Text> player1Name, player2Name, status;
    engine::Ref<engine::Image> player1Hero, player1Frame, player2Hero, player2Frame;
    engine::SpritePtr epicFrame;  // of marked accounts
    engine::SpritePtr tournamentPicture;

    engine::Ref<Lobby> manager;
    int lobbyId = 0;
    std::string lobbyType;  // tournaments have numbers of their own

    void Show(const MPGameInfo& game);
    void OnClick();
    static void Describe(engine::Type<LobbyListItem>& type);
};

// Where players find each other: rated games at the press of a button, games with options and passwords, meltdowns. The
// list follows the server while the player does nothing else.
class Lobby : public engine::Component {
public:
    using Tab = LobbyRules::Tab;

    engine::Ref<ChoiceButtons> tabs;
    engine::Ref<engine::SceneObject> buttonTournaments, tournamentItems, nonTournamentItems;
    engine::Ref<engine::Text> buttonBattleText;
    engine::Ref<engine::Image> deckAvatar;
    engine::Ref<LobbyListItem> lobbyListPrefab;
    engine::Ref<engine::ScrollRect> scroll, tournamentScroll;
    engine::Ref<engine::SceneObject> emptyList;

    engine::Ref<engine::SceneObject> searchBox, createBox, joinBox;
    engine::Ref<engine::InputField> searchField, createPasswordField, joinPasswordField;
    engine::Ref<engine::Toggle> createOptionCreator, createOptionTimer, createOptionMinimum, createOptionMulligans;
    engine::Ref<engine::Dropdown> createOptionTimerDropdown;
    engine::Ref<engine::Text> joinPasswordText, joinOptionTimerText;
    engine::Ref<engine::Toggle> joinOptionCreator, joinOptionTimer, joinOptionMinimum, joinOptionMulligans;

    void OnStart() override;
    void OnFrame(float seconds) override;
    void OnListItemClick(int gameId, const std::string& type);

    void OnTab(int tab);
    void OnButtonBattle();
    void OnButtonRefresh();
    void OnButtonClose();
    void OnButtonSearch();
    void OnButtonSearchSearch();
    void OnButtonSearchMyGames();
    void OnButtonSearchCancel();
    void OnButtonCreateSubmit();
    void OnButtonCreateCancel();
    void OnButtonPasswordSubmit();
    void OnButtonPasswordCancel();
    static void Describe(engine::Type<Lobby>& type);

private:
    void ListTimers();
    void OnLobbyUpdated();  // the server sent a new list, or another part of it is wanted
    void Open(Tab tab);
    void List(const std::string& search);
    static void Join(const MPGameInfo& game, const std::string& password);
    void TakeForcedPlayerName();
    bool IsBoxOpen() const;
    bool CloseTopmost();
    bool ConfirmTopmost();
    static bool IsBusy();

    static Tab lastGameType;  // the lobby opens where it was left
    Tab selectedGameType = Tab::rated;
    float refreshCountdown = 0;
    std::string searchString;  // a player's name; empty: everybody's games
    // The game whose join box is open. The list may change meanwhile.
    MPGameInfo joined;
};
