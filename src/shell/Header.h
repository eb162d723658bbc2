#pragma once
#include "engine/ui/Motion.h"
#include "engine/ui/Text.h"
#include "session/HeaderMenu.h"

class AccountPanel;
class ChatBox;
class HeaderPanel;
class MessageBoxes;
class Notifications;
class PasswordPanel;
class PlayerProfile;
class Speech;
class StatusPanel;
class TopBar;

// What stands over every scene, on the root of the template HeaderMenu: each panel is a component of its own, and the
// header passes on to them what the game asks for. Made with the first scene and kept until the game ends.
class Header : public engine::Component, public HeaderMenu {
public:
    static void Create();
    static void ClosePanels();

    engine::Ref<MessageBoxes> messageBoxes;
    engine::Ref<Notifications> notifications;
    engine::Ref<Speech> speech;
    engine::Ref<engine::PanelAnimation> curtain;
    engine::Ref<engine::SceneObject> busyPanel, noWireless;
    engine::Ref<engine::Text> busyText;
    engine::Ref<TopBar> topBar;
    engine::Ref<engine::SceneObject> voteButton;
    engine::Ref<engine::SceneObject> menuButton;  // of scenes without the top bar
    engine::Ref<HeaderPanel> menu, help, options;
    engine::Ref<StatusPanel> status;
    engine::Ref<AccountPanel> account;
    engine::Ref<PasswordPanel> newPassword;
    engine::Ref<PlayerProfile> profile;
    engine::Ref<ChatBox> chat;

    void ShowMessageOK(const std::string& text, CallbackFunction callback = {}) override;
    void ShowMessageOKCancel(const std::string& text, CallbackFunction callback, CallbackFunction callbackCancel = {},
                             float inputDelay = 0, std::function<bool()> isStillAsked = {}) override;
    bool IsShowingMessage() const override;
    void DisplayServerMessage(bool isOn) override;
    void ShowNoWireless(bool isOn) override;
    void ShowNotification(const std::string& msg, NotificationType type, float timeToShow = 5,
                          bool priority = false) override;
    void ClearNotifications() override;
    void ShowMessageAvatar(const std::string& text, CallbackFunction callback = {}) override;
    void EndSpeech() override;
    void ShowHelp(HelpID topic, CallbackFunction callback = {}) override;

    void ShowHeader() override;
    void HideHeader() override;
    bool CanDrawOtherGUI() const override { return !wasCovered && !IsCovered(); }

    bool IsShowingChat() const override;
    void ShowTopPanel(bool isOn) override;
    void RefreshTopPanel() override;
    void DoLevelFinishedLoading(bool wasManualRefresh) override;
    void ShowVoteButton(bool isOpen, bool isNew) override;
    void SetStatusText(const std::string& text) override;
    void ShowForcedPasswordChange(CallbackFunction done, CallbackFunction loggedOut) override;

    void OnButtonOptions() override;
    void OnButtonHelp() override;
    void OnButtonChatToggle() override;
    void ShowPlayerProfile(const std::string& name) override;
    void Leave(CallbackFunction leave) override;

    void OnFrame(float) override;
    static void Describe(engine::Type<Header>& type);

private:
    void OnExitConfirm() override;
    bool IsCovered() const;
    void OnEscape();
    void OnEnter();
    void AskForTournament();
    float sinceTournamentPoll = 0;  // seconds
    bool isCurtainDown = false;
    bool wasCovered = false;  // when this frame began: the key that closes a panel is not for the screen behind
};
