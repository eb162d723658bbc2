/*
 * Runs the guild screen: it asks the server about the player's guild, keeps the answer in info and
 * draws one tab at a time from it. A load goes from Reload to OnInfoLoaded, by way of OnListLoaded
 * when the guild list is wanted, and ends in ShowTab. Requests made here or in the panels come
 * back through callbacks such as Then, which report the outcome and reload, so the tabs follow the
 * server's answer. The tab methods read info without a check and must not run before the first
 * answer has arrived.
 */
#include "shell/GuildManager.h"

#include "core/base/Loc.h"
#include "core/base/Presence.h"
#include "core/ui/ChoiceButtons.h"
#include "engine/base/Localization.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "session/Session.h"
#include "shell/GuildPanels.h"
#include "shell/GuildPopups.h"
#include "shell/GuildWidgets.h"
#include "shell/SceneButton.h"

using namespace engine;

void GuildManager::OnStart() {
    Presence::SetStatus("Visiting the guild hall...", "Guilds");
    GameManager::screenManagerObject = &Owner();
    GameManager::match.mid = 0;
    // Captions are written from code, so a new language means drawing them again. ShowTab would
    // close a viewed guild, so in that case only the tab labels and the view itself are redone.
    Localization::Changed().Add(Ref(this), [this] {
        if (!info) return;
        if (!viewing) return ShowTab(currentTab);
        LabelTabs();
        ShowGuildView();
    });
    HeaderMenu::Instance().HideHeader();
    HeaderMenu::Instance().closeTopmost = [this] {
        // Read before OnButtonViewBack, which may end the view; the result tells the caller
        // whether there was a view to close.
        const bool isVisiting = viewing.has_value();
        if (isVisiting) OnButtonViewBack();
        return isVisiting;
    };
    Reload();
}

void GuildManager::OnFrame(float seconds) {
    if (!info || !info->inGuild || currentTab != Tab::Members) return;
    // The countdown starts at 0, so the first frame on the Members tab compares at once, then
    // about every 3 seconds. It stands still on the other tabs.
    if ((onlineCheckCountdown -= seconds) > 0) return;
    onlineCheckCountdown = 3;
    if (GameManager::GetGuildOnlineNames() != onlineNames) ShowMembers();
}

void GuildManager::OnDisabled() { EndLoading(); }

// --- what the server knows ---

void GuildManager::Reload() {
    isLoading = true;
    HeaderMenu::Instance().DisplayServerMessage(true);
    // Each load carries its own number. If Reload runs twice, the callbacks hold 1 and 2 while
    // loads is 2, so the answer to the first is dropped even if it arrives last. The self test
    // covers a screen that is gone by then.
    GameManager::GetGuildInfo([self = Ref(this), load = ++loads](const auto& newInfo, const GuildResult& result) {
        if (self && load == self->loads) self->OnInfoLoaded(newInfo, result);
    });
}

void GuildManager::EndLoading() {
    // The exchange makes this harmless to repeat: only the first call after a Reload hides the
    // message, and OnDisabled may call it with nothing loading.
    if (std::exchange(isLoading, false)) HeaderMenu::Instance().DisplayServerMessage(false);
}

void GuildManager::OnInfoLoaded(const std::optional<GuildInfo>& newInfo, const GuildResult& result) {
    if (!newInfo) {
        EndLoading();
        if (GameManager::session.wasKickedOut) return;  // to the login
        const std::string why = result.error.empty() ? Loc::T("SERVER_ERROR_RETRY") : result.error;
        return HeaderMenu::Instance().ShowMessageOK(why, [self = Ref(this)] {
            if (self) SceneButton::GoBack();
        });
    }
    info = newInfo;
    // A member counts the requests to join his guild, anybody else the invitations he has
    // received.
    GameManager::player.guildPendingCount = int(info->inGuild ? info->requests.size() : info->myInvitations.size());
    // wasInGuild is empty before the first answer and so differs from either value, which makes
    // that answer pick the starting tab. Later the tab changes only if the player joined or left a
    // guild, or if his role no longer allows the tab he is on.
    if (wasInGuild != info->inGuild || !IsAllowed(currentTab)) currentTab = info->inGuild ? Tab::Members : Tab::Find;
    wasInGuild = info->inGuild;
    if (currentTab == Tab::Find) {
        // The second request keeps the number of the load it belongs to, so a newer Reload
        // outdates both. The loading message stays up until OnListLoaded.
        return GameManager::GetGuildList(search,
                                         [self = Ref(this), load = loads](const auto& guilds, const auto& answer) {
                                             if (self && load == self->loads) self->OnListLoaded(guilds, answer);
                                         });
    }
    EndLoading();
    ShowTab(currentTab);
}

void GuildManager::OnListLoaded(const std::vector<GuildSummary>& guilds, const GuildResult& result) {
    EndLoading();
    guildList = guilds;
    if (!result.ok) ShowError(result);
    ShowTab(currentTab);
}

void GuildManager::ShowError(const GuildResult& result) const {
    if (!GameManager::session.wasKickedOut) HeaderMenu::Instance().ShowMessageOK(result.error);
}

GameManager::GuildCallback GuildManager::Then(const std::string& notice) {
    return [self = Ref(this), notice](const GuildResult& result) {
        if (!self) return;
        if (!result.ok)
            self->ShowError(result);
        else if (!notice.empty())
            HeaderMenu::Instance().ShowNotification(notice, HeaderMenu::NotificationType::friends);
        // A failed request reloads too, because what is on the screen may no longer match the
        // server.
        self->Reload();
    };
}

GameManager::GuildCallback GuildManager::ThenWelcome(const std::string& message) {
    return [self = Ref(this), message](const GuildResult& result) {
        if (!self) return;
        result.ok ? HeaderMenu::Instance().ShowMessageOK(message) : self->ShowError(result);
        self->Reload();
    };
}

// --- tabs ---

bool GuildManager::IsAllowed(Tab tab) const {
    // Needs info to be loaded. LabelTabs hides the buttons of tabs refused here, and OnInfoLoaded
    // leaves such a tab.
    switch (tab) {
        case Tab::Find:
            return true;
        case Tab::Create:
            return !info->inGuild;
        case Tab::Members:
            return info->inGuild;
        case Tab::Requests:
        case Tab::Invites:
            return info->inGuild && Guilds::CanManagePending(info->role);
        case Tab::Settings:
            return info->inGuild && Guilds::CanSetProfile(info->role);
    }
    return false;
}

std::string GuildManager::TabLabel(Tab tab) const {
    // Indexed by the value of Tab, so the order must match the enum: Tab::Invites is 2 and finds
    // GUILD_TAB_INVITES.
    constexpr const char* TERMS[] = {"GUILD_TAB_MEMBERS",  "GUILD_TAB_REQUESTS", "GUILD_TAB_INVITES",
                                     "GUILD_TAB_SETTINGS", "GUILD_TAB_FIND",     "GUILD_CREATE"};
    if (tab == Tab::Find && info->inGuild) return Loc::T("GUILD_TAB_LIST");
    const std::string label = Loc::T(TERMS[size_t(tab)]);
    const bool hasNews = tab == Tab::Requests && !info->requests.empty();
    return hasNews ? Loc::T("GUILD_TAB_COUNT", label, info->requests.size()) : label;
}

void GuildManager::LabelTabs() {
    // The position of a button is taken as its Tab value, so the scene must keep the buttons in
    // the enum's order and have no more of them than there are terms.
    for (size_t i = 0; i < tabs->Buttons.size(); ++i) {
        SceneObject& button = tabs->Buttons[i]->Owner();
        button.SetActive(IsAllowed(Tab(i)));
        button.GetInChildren<Text>(true)[0]->text = TabLabel(Tab(i));
    }
}

void GuildManager::ShowTab(Tab tab) {
    currentTab = tab;
    viewing.reset();
    // Marks the answer to an earlier request for a guild view as outdated, so that it can't
    // replace this tab.
    ++views;
    LabelTabs();
    tabs->SetSelected(int(tab));
    // Must come before the switch, because ShowBottomBar shows the bar only if the list panel is
    // active.
    listPanel->SetActive(tab != Tab::Create && tab != Tab::Settings);
    createPanel->Owner().SetActive(tab == Tab::Create);
    settingsPanel->Owner().SetActive(tab == Tab::Settings);
    memberMenu->Close();
    donatePanel->Close();
    guildHeader->Owner().SetActive(false);
    // What is being typed there survives a redraw.
    if (std::exchange(shownTab, tab) != tab) inputField->Set(tab == Tab::Find ? search : "", false);

    switch (tab) {
        case Tab::Find:
            return ShowFind();
        case Tab::Members:
            return ShowMembers();
        case Tab::Requests:
            return ShowRequests();
        case Tab::Invites:
            return ShowInvites();
        case Tab::Settings:
            ShowBottomBar();
            return settingsPanel->Show();
        case Tab::Create:
            ShowBottomBar();
            return createPanel->UpdateForm();
    }
}

void GuildManager::Open(Tab tab) {
    if (tab != Tab::Find) return ShowTab(tab);
    // Set before the load, since OnInfoLoaded fetches the guild list only if the current tab is
    // Find.
    currentTab = tab;
    Reload();
}

void GuildManager::OnButtonTab(int index) { Open(Tab(index)); }

void GuildManager::OnButtonRefresh() {
    if (!IsNewPress()) return;
    viewing ? OpenGuildView(viewing->guild.id) : Reload();
}

void GuildManager::OnButtonAction() {
    // IsNewPress comes last because it registers the press; a call refused for another reason must
    // not count as one.
    if (!info || !actionButton->interactable || !IsNewPress()) return;
    if (currentTab == Tab::Invites) return Invite();
    // Kept in a member so that later reloads ask for the same search.
    search = Trim(inputField->Value());
    Reload();
}

// Without a placeholder the input field and its button are hidden. The other buttons and the
// counter are reset on each call, so a tab that needs them must set them afterwards.
void GuildManager::ShowBottomBar(const char* placeholder, const char* action, bool isActionEnabled) {
    inputField->Owner().SetActive(placeholder);
    actionButton->Owner().SetActive(placeholder);
    if (placeholder) {
        inputPlaceholder->SetTerm(placeholder);
        actionButton->Owner().GetInChildren<Text>(true)[0]->SetTerm(action);
        actionButton->interactable = isActionEnabled;
    }
    for (const Ref<Button>& button : {leaveButton, viewBackButton, viewJoinButton}) button->Owner().SetActive(false);
    counterText->text.clear();
    bottomBar->SetActive(listPanel->ActiveSelf());
}

// --- leaving ---

void GuildManager::OnButtonClose() {
    if (IsNewPress()) SceneButton::GoBack();
}

void GuildManager::Describe(Type<GuildManager>& type) {
    // The methods above use these references without a null check, so the scene has to set them.
    FIELD(tabs).Required();
    FIELD(guildHeader).Required();
    FIELD(listPanel).Required();
    FIELD(list).Required();
    FIELD(rowTemplate).Required();
    FIELD(headingTemplate).Required();
    FIELD(emptyPanel).Required();
    FIELD(emptyText).Required();
    FIELD(createPanel).Required();
    FIELD(settingsPanel).Required();
    FIELD(memberMenu).Required();
    FIELD(donatePanel).Required();
    FIELD(bottomBar).Required();
    FIELD(inputField).Required();
    FIELD(inputPlaceholder).Required();
    FIELD(counterText).Required();
    FIELD(actionButton).Required();
    FIELD(leaveButton).Required();
    FIELD(viewBackButton).Required();
    FIELD(viewJoinButton).Required();
    CALL(OnButtonTab);
    CALL(OnButtonRefresh);
    CALL(OnButtonAction);
    CALL(OnButtonLeave);
    CALL(OnButtonDonate);
    CALL(OnButtonViewBack);
    CALL(OnButtonViewJoin);
    CALL(OnButtonClose);
}
