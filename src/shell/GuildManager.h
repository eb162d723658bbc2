#pragma once
#include <fmt/format.h>

#include <optional>
#include <set>

#include "engine/ui/InputField.h"
#include "engine/ui/Lists.h"
#include "session/Guilds.h"

class ChoiceButtons;
class GuildCreatePanel;
class GuildDonatePanel;
class GuildHeader;
class GuildListItem;
class GuildMemberMenu;
class GuildSettingsPanel;

// The guild hall. Who has no guild finds, joins or founds one there; a member sees his own, and manages it as far as
// his role allows. Every action ends with a fresh look at what the server knows.
class GuildManager : public engine::Component {
public:
    enum class Tab { Members, Requests, Invites, Settings, Find, Create };  // in the order of their buttons

    engine::Ref<ChoiceButtons> tabs;
    engine::Ref<GuildHeader> guildHeader;
    engine::Ref<engine::SceneObject> listPanel, emptyPanel;
    engine::Ref<engine::RecycledList> list;
    engine::Ref<GuildListItem> rowTemplate;
    engine::Ref<engine::Text> headingTemplate, emptyText;
    engine::Ref<GuildCreatePanel> createPanel;
    engine::Ref<GuildSettingsPanel> settingsPanel;
    engine::Ref<GuildMemberMenu> memberMenu;
    engine::Ref<GuildDonatePanel> donatePanel;
    // Below the list.
    engine::Ref<engine::SceneObject> bottomBar;
    engine::Ref<engine::InputField> inputField;
    engine::Ref<engine::Text> inputPlaceholder, counterText;
    engine::Ref<engine::Button> actionButton, leaveButton, viewBackButton, viewJoinButton;

    void OnStart() override;
    void OnFrame(float seconds) override;
    void OnDisabled() override;
    void OnButtonTab(int index);
    void OnButtonRefresh();
    void OnButtonAction();
    void OnButtonLeave();
    void OnButtonDonate();
    void OnButtonViewBack();
    void OnButtonViewJoin();
    void OnButtonClose();
    static void Describe(engine::Type<GuildManager>& type);

    // For the panels.
    const std::optional<GuildInfo>& Info() const { return info; }
    void Open(Tab tab);  // the list of guilds as it is now, the others as last loaded
    void Reload();
    void ShowDonation(const GuildDonation& donation);
    void ShowError(const GuildResult& result) const;
    // What follows a request: its error, else a passing notice, and a fresh look.
    GameManager::GuildCallback Then(const std::string& notice = "");
    // The same with a dialog: the player has another guild now, or none.
    GameManager::GuildCallback ThenWelcome(const std::string& message);
    static std::string PlainName(std::string_view tag, std::string_view name) {
        return fmt::format("[{}] {}", tag, name);
    }

private:
    void OnInfoLoaded(const std::optional<GuildInfo>& newInfo, const GuildResult& result);
    void OnListLoaded(const std::vector<GuildSummary>& guilds, const GuildResult& result);
    void EndLoading();
    bool IsAllowed(Tab tab) const;
    std::string TabLabel(Tab tab) const;
    void LabelTabs();
    void ShowTab(Tab tab);
    void ShowBottomBar(const char* placeholder = nullptr, const char* action = nullptr, bool isActionEnabled = true);

    struct Row {
        std::string heading;  // a line between others, when it has nothing to fill
        std::function<void(GuildListItem&)> fill;
    };
    std::vector<Row> rows;
    std::pair<Tab, std::string> listed{Tab::Find, ""};  // and the guild that is viewed: another list begins at its top
    void ShowRows(const char* whyEmpty);
    void ShowFind();
    void ShowInvitations();
    void ShowMembers();
    void ShowRequests();
    void ShowInvites();
    void AddMemberRow(const GuildMember& member, bool isOnline, std::function<void()> press);

    void OpenGuildView(const std::string& guildId);
    void ShowGuildView();

    struct Option {
        std::string caption;
        std::function<void()> action;
        bool isEnabled = true;
    };
    std::optional<Option> JoinOption(const GuildSummary& guild);
    void ConfirmJoin(const GuildSummary& guild);
    void AskToJoin(const GuildSummary& guild);
    void Invite();

    std::optional<GuildInfo> info;  // none until the first answer
    std::vector<GuildSummary> guildList;
    std::optional<GuildView> viewing;
    Tab currentTab = Tab::Find;
    std::optional<Tab> shownTab;
    std::optional<bool> wasInGuild;
    std::string search;
    bool isLoading = false;
    // Answers to an older question than the last one change nothing.
    int loads = 0, views = 0;
    std::set<std::string> onlineNames;
    float onlineCheckCountdown = 0;
};
