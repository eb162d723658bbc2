#pragma once
#include <functional>
#include <string>

// Dialogs, notices and tips over every screen: nobody builds his own message box. The shell puts the real header up;
// without it (tests, tools) messages are only logged, and callbacks are called at once.
class HeaderMenu {
public:
    using CallbackFunction = std::function<void()>;
    enum class NotificationType { friends, chat, trophy, star, cards };
    enum class HelpID {
        sacrifice,
        sacrificeMore,
        sacrificeSkip,
        action0,
        action1,
        allies,
        cardView,
        enemyCard,
        allyAttack,
        allyAbility,
        heroView,
        heroAbility,
        target,
        world,
        newLevelTwo,
        newLevel,
        deckBuilder,
        merchant,
        dragAndDrop,
        challenge,
        meltdown,
        dailyRewards,
        videoRewards,
        chat,
        reset,
        mainmenu
    };
    static HeaderMenu& Instance();

    // A box waits until the one before it is answered. Each callback runs exactly once, after its box has closed, so it
    // may open the next.
    virtual void ShowMessageOK(const std::string& text, CallbackFunction callback = {});
    // A question that has lost its sense, as `isStillAsked` says, goes away unanswered.
    virtual void ShowMessageOKCancel(const std::string& text, CallbackFunction callback,
                                     CallbackFunction callbackCancel = {}, float inputDelay = 0,
                                     std::function<bool()> isStillAsked = {});
    virtual bool IsShowingMessage() const { return false; }
    // "Contacting server...", which blocks the screen; also GameManager::isServerProcessing.
    virtual void DisplayServerMessage(bool isOn);
    virtual void ShowNoWireless(bool /*isOn*/) {}

    virtual void ShowNotification(const std::string& msg, NotificationType type, float timeToShow = 5,
                                  bool priority = false);
    virtual void ClearNotifications() {}

    // Lines such as "Boris: Well met.", one after the other.
    virtual void ShowMessageAvatar(const std::string& text, CallbackFunction callback = {});
    virtual void EndSpeech() {}  // the player has left what it was about; its callbacks don't come
    virtual void ShowHelp(HelpID topic, CallbackFunction callback = {});  // once for each player

    // The curtain of a scene change; every screen takes it away when it stands.
    virtual void ShowHeader() {}
    virtual void HideHeader() {}
    virtual bool CanDrawOtherGUI() const { return true; }  // no panel of the header covers the screen
    virtual bool IsShowingChat() const { return false; }
    virtual void ShowTopPanel(bool /*isOn*/) {}  // of this scene, for a moment that needs the whole screen
    virtual void RefreshTopPanel() {}            // after the player's gold, cards or hero changed
    virtual void DoLevelFinishedLoading(bool /*wasManualRefresh*/) {}
    virtual void ShowVoteButton(bool /*isOpen*/, bool /*isNew*/) {}
    virtual void SetStatusText(const std::string& /*text*/) {}
    virtual void ShowForcedPasswordChange(CallbackFunction done, CallbackFunction loggedOut);

    // What the menus of other screens lead to.
    virtual void OnButtonOptions() {}
    virtual void OnButtonHelp() {}
    virtual void OnButtonChatToggle() {}
    virtual void ShowPlayerProfile(const std::string& /*name*/) {}

    // The one way in which the player leaves a screen that holds something: by the header's menus, a notice, the
    // window's close button, or the screen's own ones. Calls `leave` when the screen agrees, which may have to ask him
    // about what he loses.
    virtual void Leave(CallbackFunction leave);
    // The same for who logs off or closes the game, where no tournament can call him. The question is for who pressed
    // amiss: it is asked when he loses nothing, as one that names his loss is enough.
    void LeaveGame(CallbackFunction leave, const std::string& question = "");
    void Exit(const std::string& question = "");  // leaves the game and closes it
    // What the screen says to that. It calls `leave` at once, or when its own question is answered. Cleared at every
    // scene change.
    std::function<void(CallbackFunction leave)> whenSafeToReplace;
    // Escape, with nothing of the header open: the screen closes what lies on top of it, or answers false, and the menu
    // opens. Cleared at every scene change.
    std::function<bool()> closeTopmost;
    // Enter, likewise: the screen does what its open box is for, or answers false, and the chat opens.
    std::function<bool()> confirmTopmost;
    std::string forcePlayerName;  // from a profile to the next scene: whom to write to, whose games to list

protected:
    virtual void OnExitConfirm();  // it closes
    HeaderMenu() = default;
    virtual ~HeaderMenu();  // Instance then is the silent one again
    void Install();         // Instance is this from now on
};

// DisplayServerMessage for a routine: as long as this lives. A routine may end amid its question, with the screen that
// asked, and nobody could press anything any more.
class ServerMessage {
public:
    explicit ServerMessage(bool isWanted = true) : isShown(isWanted) {
        if (isShown) HeaderMenu::Instance().DisplayServerMessage(true);
    }
    ~ServerMessage() {
        if (isShown) HeaderMenu::Instance().DisplayServerMessage(false);
    }
    ServerMessage(const ServerMessage&) = delete;
    ServerMessage& operator=(const ServerMessage&) = delete;

private:
    const bool isShown;
};
