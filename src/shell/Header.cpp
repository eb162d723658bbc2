#include "shell/Header.h"

#include <algorithm>

#include "core/base/Loc.h"
#include "engine/App.h"
#include "engine/Input.h"
#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Pointer.h"
#include "session/Chat.h"
#include "session/GameManager.h"
#include "session/Match.h"
#include "session/Names.h"
#include "session/Requests.h"
#include "session/Session.h"
#include "session/Tournaments.h"
#include "shell/AccountPanels.h"
#include "shell/Advisor.h"
#include "shell/ChatBox.h"
#include "shell/HeaderPanel.h"
#include "shell/MessageBoxes.h"
#include "shell/Notifications.h"
#include "shell/Speech.h"
#include "shell/TopBar.h"
#include "shell/TopPlayers.h"

using namespace engine;

namespace {

// What a scene shows of the header. Scenes that aren't named show nothing.
struct SceneHeader {
    std::string_view scene;
    bool hasBar = false;
    bool hasMenuButton = false;  // alone, in place of the bar
    bool hasMenu = false;        // Escape opens it
    bool hasChat = false;
};
constexpr SceneHeader SCENES[] = {
    {.scene = "MainMenu", .hasBar = true, .hasMenu = true, .hasChat = true},
    {.scene = "Campaign", .hasBar = true, .hasMenu = true, .hasChat = true},
    {.scene = "WorldMap", .hasBar = true, .hasMenu = true, .hasChat = true},
    {.scene = "Lobby", .hasBar = true, .hasMenu = true, .hasChat = true},
    {.scene = "Guilds", .hasBar = true, .hasMenu = true, .hasChat = true},
    {.scene = "Merchant", .hasBar = true, .hasMenu = true},
    {.scene = "MessageSystem", .hasMenuButton = true, .hasMenu = true},
    {.scene = "Tournaments", .hasMenuButton = true},
    {.scene = "DeckBuilderV2", .hasMenu = true},
    {.scene = "Gameplay", .hasChat = true},
};

SceneHeader OfThisScene() {
    const auto found = std::ranges::find(SCENES, Scenes::ActiveName(), &SceneHeader::scene);
    return found == std::end(SCENES) ? SceneHeader() : *found;
}

}  // namespace

void Header::Create() {
    SceneObject* object = Instantiate("HeaderMenu");
    object->name = "HeaderMenu";
    World::Get().Keep(*object);
    object->Get<Header>()->Install();
    App::Get().whenClosed = [] { Instance().Exit(); };
}

// --- messages ---

// What a broken server answers may be a whole page, and the buttons below must stay on the screen.
static std::string MessageText(const std::string& text) {
    constexpr size_t MOST_LINES = 12, MOST_CHARACTERS = 600;
    std::u32string shown = ToCodePoints(GameManager::LocalizeServerError(text));
    size_t end = 0;
    for (size_t lines = 0; end < std::min(shown.size(), MOST_CHARACTERS); ++end)
        if (shown[end] == U'\n' && ++lines == MOST_LINES) break;
    if (end < shown.size()) shown = shown.substr(0, end) + U'\u2026';
    return ToUtf8(shown);
}

void Header::ShowMessageOK(const std::string& text, CallbackFunction callback) {
    if (!text.empty()) messageBoxes->Add({.text = MessageText(text), .ok = std::move(callback)});
}

void Header::ShowMessageOKCancel(const std::string& text, CallbackFunction callback, CallbackFunction callbackCancel,
                                 float inputDelay, std::function<bool()> isStillAsked) {
    if (text.empty()) return;
    messageBoxes->Add({.text = MessageText(text),
                       .ok = std::move(callback),
                       .cancel = std::move(callbackCancel),
                       .isStillAsked = std::move(isStillAsked),
                       .isQuestion = true,
                       .inputDelay = inputDelay});
}

bool Header::IsShowingMessage() const { return messageBoxes->IsOpen() || speech->IsOpen() || HeaderPanel::Top(); }

void Header::DisplayServerMessage(bool isOn) {
    HeaderMenu::DisplayServerMessage(isOn);
    busyText->text = Loc::T("Contacting Server...");
    busyPanel->SetActive(isOn);
}

void Header::ShowNoWireless(bool isOn) { noWireless->SetActive(isOn); }

void Header::ShowNotification(const std::string& msg, NotificationType type, float timeToShow, bool priority) {
    if (priority) notifications->Clear();
    const bool isTalk = type == NotificationType::friends || type == NotificationType::chat;
    if (!msg.empty()) notifications->Add({msg, size_t(type), timeToShow, isTalk, type == NotificationType::cards});
}

void Header::ClearNotifications() { notifications->Clear(); }

void Header::ShowMessageAvatar(const std::string& text, CallbackFunction callback) {
    speech->Say(text, std::move(callback));
}

void Header::EndSpeech() { speech->End(); }

void Header::ShowHelp(HelpID topic, CallbackFunction callback) {
    const std::string tip = Advisor::Take(topic);
    // The chat, and what is explained of a card, stand on the left.
    const bool isOnLeft = topic == HelpID::chat || (topic >= HelpID::cardView && topic <= HelpID::heroAbility);
    speech->Say(tip.empty() ? "" : "Advisor: " + tip, std::move(callback), isOnLeft);
}

// --- the curtain, and who may draw ---

void Header::ShowHeader() {
    if (!std::exchange(isCurtainDown, true)) curtain->MoveIn();
}

void Header::HideHeader() {
    if (std::exchange(isCurtainDown, false)) curtain->MoveOut();
}

bool Header::IsCovered() const { return isCurtainDown || IsShowingMessage(); }

void Header::ClosePanels() {
    while (HeaderPanel* panel = HeaderPanel::Top()) panel->Close();
}

void Header::Leave(CallbackFunction leave) {
    ClosePanels();
    HeaderMenu::Leave(std::move(leave));
}

void Header::DoLevelFinishedLoading(bool wasManualRefresh) {
    const SceneHeader shown = OfThisScene();
    if (!wasManualRefresh) {
        whenSafeToReplace = nullptr;
        closeTopmost = nullptr;
        confirmTopmost = nullptr;
        if (chat->IsOpen()) chat->Toggle();
        topBar->Owner().SetActive(shown.hasBar);
    }
    if (shown.hasBar) topBar->Refresh();
    menuButton->SetActive(shown.hasMenuButton);
    chat->SetAvailable(shown.hasChat && GameManager::chat.chatEnabled && !GameManager::session.isOffline);
}

void Header::ShowTopPanel(bool isOn) { topBar->Owner().SetActive(isOn); }
void Header::RefreshTopPanel() { topBar->Refresh(); }

void Header::ShowVoteButton(bool isOpen, bool isNew) {
    voteButton->SetActive(isOpen);
    voteButton->Child("New")->SetActive(isNew);
}

void Header::SetStatusText(const std::string& text) { status->status->text = text; }

void Header::ShowForcedPasswordChange(CallbackFunction done, CallbackFunction loggedOut) {
    newPassword->Ask(std::move(done), std::move(loggedOut));
}

// --- keys ---

void Header::OnFrame(float) {
    wasCovered = IsCovered();
    AskForTournament();
    const auto pressed = [](Key key) { return Input::Get().WasPressed(key); };
    if (pressed(Key::Escape)) OnEscape();
    if (pressed(Key::Enter) || pressed(Key::KeypadEnter)) OnEnter();
}

// Every five seconds, whether the player's tournament waits for him.
void Header::AskForTournament() {
    if ((sinceTournamentPoll += Clock::UnscaledDeltaTime()) < 5) return;
    sinceTournamentPoll = 0;
    if (!messageBoxes->IsOpen()) GameManager::TournamentCheckNotifications();  // an unread tip is no reason to wait
}

// Closes what lies on top; with nothing open, brings the menu.
void Header::OnEscape() {
    const bool isOverScreen = !IsCovered();
    if (isOverScreen && chat->IsOpen()) return chat->Toggle();  // also while the player writes there
    if (isCurtainDown) return;
    if (messageBoxes->IsOpen()) return messageBoxes->Dismiss();
    if (speech->IsOpen()) return speech->OnSkip();
    if (HeaderPanel* panel = HeaderPanel::Top()) return panel->OnButtonClose();
    if (closeTopmost && closeTopmost()) return;
    if (Pointer::Get().WroteText()) return;
    if (OfThisScene().hasMenu) menu->Open();
}

void Header::OnEnter() {
    if (Pointer::Get().WroteText() || Pointer::Get().Focused()) return;
    if (speech->IsOpen() && !isCurtainDown && !messageBoxes->IsOpen()) return speech->OnNext();
    if (IsCovered() || (confirmTopmost && confirmTopmost()) || !chat->IsAvailable()) return;
    chat->IsOpen() ? chat->input->Activate() : chat->Toggle();
}

// --- what the menus of other screens lead to ---

bool Header::IsShowingChat() const { return chat->IsOpen(); }
void Header::OnButtonChatToggle() { chat->Toggle(); }
void Header::ShowPlayerProfile(const std::string& name) { profile->Show(name); }

void Header::OnButtonOptions() {
    GameManager::PressedGUIButton();
    options->Open();
}

void Header::OnButtonHelp() {
    GameManager::PressedGUIButton();
    help->Open();
}

void Header::OnExitConfirm() {
    busyText->text = Loc::T("EXITING_MSG");
    busyPanel->SetActive(true);
    App::Get().Quit();
}

void Header::Describe(Type<Header>& type) {
    FIELD(messageBoxes).Required();
    FIELD(notifications).Required();
    FIELD(speech).Required();
    FIELD(curtain).Required();
    FIELD(busyPanel).Required();
    FIELD(busyText).Required();
    FIELD(noWireless).Required();
    FIELD(topBar).Required();
    FIELD(voteButton).Required();
    FIELD(menuButton).Required();
    FIELD(menu).Required();
    FIELD(options).Required();
    FIELD(help).Required();
    FIELD(status).Required();
    FIELD(account).Required();
    FIELD(newPassword).Required();
    FIELD(profile).Required();
    FIELD(chat).Required();
}
