#include "shell/RegisterShell.h"

#include "engine/scene/World.h"
#include "engine/scenes/Scenes.h"
#include "shell/AccountPanels.h"
#include "shell/Announcement.h"
#include "shell/ChatBox.h"
#include "shell/ChatRooms.h"
#include "shell/ChooseHero.h"
#include "shell/DepthItem.h"
#include "shell/GuildManager.h"
#include "shell/GuildPanels.h"
#include "shell/GuildPopups.h"
#include "shell/GuildWidgets.h"
#include "shell/Header.h"
#include "shell/LoginMenu.h"
#include "shell/MailScreen.h"
#include "shell/MainMenuManager.h"
#include "shell/MenuPanel.h"
#include "shell/MessageBoxes.h"
#include "shell/Notifications.h"
#include "shell/OptionsPanel.h"
#include "shell/QuestItem.h"
#include "shell/SceneButton.h"
#include "shell/Settings.h"
#include "shell/Speech.h"
#include "shell/Spinner.h"
#include "shell/TopBar.h"
#include "shell/TopPlayers.h"
#include "shell/TutorialManager.h"

void RegisterShell() {
    REGISTER(AccountPanel);
    REGISTER(Announcement);
    REGISTER(Badge);
    REGISTER(ChatBox);
    REGISTER(ChatRooms);
    REGISTER(ChatTextItem);
    REGISTER(ChooseHero);
    REGISTER(DepthItem);
    REGISTER(GuildCreatePanel);
    REGISTER(GuildDonatePanel);
    REGISTER(GuildHeader);
    REGISTER(GuildListItem);
    REGISTER(GuildManager);
    REGISTER(GuildMemberMenu);
    REGISTER(GuildSettingsPanel);
    REGISTER(Header);
    REGISTER(HeaderPanel);
    REGISTER(HeroPortrait);
    REGISTER(InboxItem);
    REGISTER(LinkButton);
    REGISTER(LoginMenu);
    REGISTER(MailScreen);
    REGISTER(MainMenuManager);
    REGISTER(MenuPanel);
    REGISTER(MessageBoxes);
    REGISTER(Notifications);
    REGISTER(OptionsPanel);
    REGISTER(PanelButton);
    REGISTER(PasswordPanel);
    REGISTER(PlayerProfile);
    REGISTER(QuestItem);
    REGISTER(SceneButton);
    REGISTER(SettingSlider);
    REGISTER(SettingToggle);
    REGISTER(Speech);
    REGISTER(SpeechPanel);
    REGISTER(Spinner);
    REGISTER(StatusPanel);
    REGISTER(TopBar);
    REGISTER(TopPlayerListItem);
    REGISTER(TopPlayers);
    REGISTER(TutorialManager);
    REGISTER(Vote);
    static const engine::Subscription sceneChanges = engine::Scenes::Changed().Add([](const std::string&) {
        if (engine::World::Get().FindAll<Header>().empty()) Header::Create();
        HeaderMenu::Instance().DoLevelFinishedLoading(false);
    });
}
