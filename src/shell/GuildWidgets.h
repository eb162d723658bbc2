#pragma once
#include "engine/ui/Controls.h"
#include "session/Guilds.h"

constexpr const char* HINDRANCE_COLOR = "#ff9a85";  // of what forbids something: a red that can be read on wood

// A line of any list in the guild hall: two texts, perhaps a hero's portrait with a dot that tells who is online, and
// up to two buttons. A press on the line itself may do something, too.
class GuildListItem : public engine::Component {
public:
    using Action = std::function<void()>;
    engine::Ref<engine::Text> mainText, subText;
    engine::Ref<engine::Button> button1, button2;
    engine::Ref<engine::SceneObject> heroHolder;
    engine::Ref<engine::Image> heroImage, heroFrame, statusDot;

    void Setup(const std::string& main, const std::string& sub);  // takes away whatever it showed before
    // As much of `rest` behind `start` as fits on the line.
    void SetSubTextCut(const std::string& start, const std::string& rest);
    void SetHero(int hero, int status);
    void SetOnline(bool isOnline);
    void SetButton1(const std::string& caption, Action action, bool isEnabled = true);
    void SetButton2(const std::string& caption, Action action);
    void SetRowClick(Action action);

    void OnPress(int which);  // 0: the line itself
    static void Describe(engine::Type<GuildListItem>& type);

private:
    std::array<Action, 3> actions;
};

// A guild's name, texts and level, over its members.
class GuildHeader : public engine::Component {
public:
    engine::Ref<engine::Text> nameText, descriptionText, infoText, levelText, xpText, motdText;
    engine::Ref<engine::SceneObject> levelRow, motd, donateButton;
    engine::Ref<engine::Image> xpFill;

    void Setup(const std::string& name, const std::string& description, const std::string& info,
               const std::string& message);
    void SetLevel(int level, int xp, int xpNeeded);  // below 1: none
    static void Describe(engine::Type<GuildHeader>& type);
};

// The interface click. False within a moment of another press: one press is one action.
bool IsNewPress();
