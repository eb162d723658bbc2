#pragma once
#include "core/base/Routine.h"
#include "session/Content.h"
#include "shell/HeaderPanel.h"

class ChoiceButtons;

// A row of a leaderboard. A press shows the player's profile.
class TopPlayerListItem : public engine::Component {
public:
    engine::Ref<engine::Text> rankNumber, playerName, score;
    engine::Ref<engine::Image> playerHero;
    engine::Ref<engine::SceneObject> playerFrameEpic;

    void SetData(const TopPlayerInfo& shown);
    void OnButtonClick();
    static void Describe(engine::Type<TopPlayerListItem>& type);

private:
    std::string name;
};

// The best players of four boards, the player's own place on each, and the champion.
class TopPlayers : public HeaderPanel {
public:
    engine::Ref<ChoiceButtons> tabs;
    engine::Ref<engine::SceneObject> board, about;
    engine::Ref<engine::Text> empty;          // why there are no rows
    engine::Ref<TopPlayerListItem> own, row;  // the row that the others are copied from
    engine::Ref<engine::Text> champion;
    engine::Ref<engine::RawImage> championSleeves;

    void Open() override;
    void OnTab(int index);
    static void Describe(engine::Type<TopPlayers>& type);

private:
    void OnTopPlayersLoaded();
    Routine LoadSleeves(std::string url);
    bool isLoading = false;
};

// What everybody may know of a player, and the ways to him.
class PlayerProfile : public HeaderPanel {
public:
    engine::Ref<engine::Text> text, level;
    engine::Ref<engine::Image> avatar;
    engine::Ref<engine::SceneObject> epicFrame;
    engine::Ref<engine::Button> games, message;

    void Show(const std::string& name);
    void OnButtonGames();
    void OnButtonMessage();
    static void Describe(engine::Type<PlayerProfile>& type);

private:
    void OnPlayerProfileLoaded(const std::string& answer);
    void LeaveFor(const std::string& scene);
    std::string playerName;
};
