/*
 * Sorts incoming chat lines into channels by room and draws the selected channel into the box. The
 * session's callbacks change the list of channels; joining, leaving and connecting then redraw
 * everything through FullyUpdateGUI, while new messages are merely appended by DisplayMessages.
 * The tabs and the selected index go by a channel's place in that list, so a change of the list
 * has to be followed by FullyUpdateGUI before unread lines are counted. Scrolling is asked for
 * with wantToAutoscroll and done in OnFrame.
 */
#include "shell/ChatRooms.h"

#include <algorithm>

#include "core/base/BuildConfig.h"
#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "core/base/ProfanityFilter.h"
#include "core/base/Utility.h"
#include "engine/net/OpenUrl.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "engine/text/Markup.h"
#include "engine/ui/Layout.h"
#include "session/GameManager.h"
#include "session/Names.h"
#include "session/Player.h"
#include "shell/ChatBox.h"
#include "shell/Settings.h"

using namespace engine;

namespace {

// Rooms with this prefix count as one kind: OnJoinedChatRoom keeps no more than one such channel,
// so SelectGameChat can take the first it finds.
bool IsMatch(const std::string& room) { return room.starts_with("game"); }

std::string SeenKey(const std::string& room) { return "chatViewed " + room; }

std::string GetRoomName(const std::string& room) {
    if (IsMatch(room)) return Loc::T("CHAT_MATCH");
    if (!room.starts_with("guild ")) return room;
    // Six is the length of "guild " with its space: "guild ABC" gives ABC. The full name is at
    // hand for the player's own guild; another one shows its tag.
    const std::string tag = room.substr(6);
    const GameManager::Player& player = GameManager::player;
    return Loc::T("GUILD_CHAT_TAB", tag == player.guildTag && !player.guildName.empty() ? player.guildName : tag);
}

// The filter works on the way to the screen and the stored messages stay as they came, so
// switching it needs just a redraw.
std::string Filtered(const std::string& text) {
    return GameManager::chat.chatFilterEnabled ? ProfanityFilter::ReplaceAll(text) : text;
}

// Whatever others write shows letter for letter; only their link is coloured.
std::string WithLink(const std::string& text, const std::string& link) {
    // An empty link would be found at position 0 and bring in an empty pair of colour tags, so it
    // counts as not found.
    const size_t at = link.empty() ? text.npos : text.find(link);
    if (at == text.npos) return EscapeMarkup(text);
    return EscapeMarkup(text.substr(0, at)) + "<color=#8cb3cc>" + EscapeMarkup(link) + "</color>" +
           EscapeMarkup(text.substr(at + link.size()));
}

// The server's bot brings lines from outside the game: "Ann: hello".
ChatManager::Message WithSpeaker(ChatManager::Message message) {
    const size_t colon = message.text.find(':');
    if (message.sender != "VA ChatBot" || colon == message.text.npos) return message;
    message.sender = message.text.substr(0, colon);
    message.text.erase(0, colon + 1);
    return message;
}

}  // namespace

int ChatRooms::ChatChannel::Unread() const {
    // Ids are taken to grow with time: with 10 as the highest viewed, ids 9 to 12 give two unread.
    return int(std::ranges::count_if(messages, [this](const Message& m) { return m.id > highestIdViewed; }));
}

void ChatRooms::OnCreated() {
    Install();
    ShowOnly("<color=grey>" + Loc::T("CHAT_DISCONNECTED") + "</color>");
    wires.push_back(box->opened.Add([this] {
        wantToAutoscroll = true;
        ViewedMessages();
    }));
    Settings::Changed().Add(Ref(this), [this](const std::string& setting) {
        if (setting == "chatFilter") FullyUpdateGUI();
    });
}

// --- what the session tells ---

void ChatRooms::OnConnected() {
    channels.clear();
    FullyUpdateGUI();
    // FullyUpdateGUI empties the box, so the greeting has to come after it.
    ShowOnly("<color=orange>" + Loc::T("CHAT_WELCOME", BuildConfig::isTestServer ? " (Test Server)" : "") + "</color>");
}

void ChatRooms::OnDisconnected() {
    channels.clear();
    FullyUpdateGUI();
    ShowOnly("<color=grey>" + Loc::T("CHAT_DISCONNECTED") + "</color>");
}

void ChatRooms::OnJoinedChatRoom(const SocketClient::Room& room) {
    // A new match takes the old one's place; a room joined again starts anew.
    std::erase_if(channels, [&](const ChatChannel& channel) {
        return channel.room == room.name || (IsMatch(room.name) && IsMatch(channel.room));
    });
    // Global goes to the front, the others to the end. The stored id keeps lines seen in an
    // earlier run from counting as unread.
    const bool isGlobal = room.name == "Global";
    channels.insert(isGlobal ? channels.begin() : channels.end(),
                    {.room = room.name, .highestIdViewed = GamePrefs::GetInt(SeenKey(room.name))});
    FullyUpdateGUI();
}

void ChatRooms::OnLeftChatRoom(const SocketClient::Room& room) {
    std::erase_if(channels, [&](const ChatChannel& channel) { return channel.room == room.name; });
    // If the last tab was selected, its index is now past the end and FullyUpdateGUI goes back to
    // the first.
    FullyUpdateGUI();
}

void ChatRooms::OnGotMessages(const SocketClient::Room& room, const std::vector<Message>& messages) {
    ChatChannel* channel = Find(room.name);
    if (!channel) return;
    for (const Message& message : messages)  // every update repeats the last ones
        if (std::ranges::find(channel->messages, message.id, &Message::id) == channel->messages.end())
            channel->messages.push_back(WithSpeaker(message));
    // Another channel's lines are just kept and counted, and drawn when it is selected. While the
    // box is closed, new lines stay unread.
    if (channel == Selected()) {
        DisplayMessages();
        if (box->IsOpen()) ViewedMessages();
    }
    UpdateMessageCounts();
}

void ChatRooms::SelectGameChat() {
    const auto match = std::ranges::find_if(channels, [](const ChatChannel& channel) { return IsMatch(channel.room); });
    if (match != channels.end()) Select(size_t(match - channels.begin()));
}

void ChatRooms::SendChatMessage(const std::string& text) {
    if (const ChatChannel* channel = Selected()) GameManager::LinkChat(channel->room, text);
    wantToAutoscroll = true;
}

// --- what stands in the box ---

ChatRooms::ChatChannel* ChatRooms::Selected() {
    return selectedChannelIndex < channels.size() ? &channels[selectedChannelIndex] : nullptr;
}

ChatRooms::ChatChannel* ChatRooms::Find(const std::string& room) {
    const auto found = std::ranges::find(channels, room, &ChatChannel::room);
    return found == channels.end() ? nullptr : &*found;
}

void ChatRooms::Select(size_t index) {
    selectedChannelIndex = index;
    ViewedMessages();
    FullyUpdateGUI();
}

void ChatRooms::FullyUpdateGUI() {
    if (selectedChannelIndex >= channels.size()) selectedChannelIndex = 0;
    box->Clear();
    // These two must be emptied together with the box, or DisplayMessages would take the lines for
    // shown and leave them out.
    displayedMessageIds.clear();
    lastChatText.clear();
    box->input->interactable = !channels.empty();  // nobody would read it
    ShowTabs();
    DisplayMessages();
    UpdateMessageCounts();
    wantToAutoscroll = true;
}

// Builds one tab per channel in the same order, so that tabs[i] belongs to channels[i];
// UpdateMessageCounts relies on it. The click keeps its index by value, which stays right because
// the tabs are built anew when the list changes.
void ChatRooms::ShowTabs() {
    for (const Ref<Button>& old : tabs) World::Get().Destroy(&old->Owner());
    tabs.clear();
    tabWires.clear();
    for (size_t i = 0; i < channels.size(); ++i) {
        Button* button = Instantiate(*tab, tab->Owner().Parent());
        button->Owner().Child("Label")->Get<Text>()->text = GetRoomName(channels[i].room);
        if (i == selectedChannelIndex) button->Get<Image>()->sprite = selectedTab;
        tabWires.push_back(button->clicked.Add([this, i] {
            GameManager::PressedGUIButton();
            Select(i);
        }));
        tabs.push_back(button);
    }
}

void ChatRooms::DisplayMessages() {
    const ChatChannel* channel = Selected();
    box->silence->SetActive(channel && channel->messages.empty());
    if (!channel) return;
    // Who reads older lines stays there; where all fit, nobody does.
    ScrollRect& list = *box->scroll;  // never opened, it doesn't know its parts
    const bool isAllSeen = !list.content || list.content->Height() <= list.viewport->Height();
    // Position 0 is the bottom, with 2% of leeway. It is measured before the new lines are added,
    // as they would change it.
    if (isAllSeen || list.VerticalPosition() < 0.02f) wantToAutoscroll = true;
    for (const Message& message : channel->messages) {
        if (!displayedMessageIds.insert(message.id).second) continue;
        const GameManager::SplitName sender = GameManager::SplitPlayerName(Filtered(message.sender));
        const std::string text = Filtered(message.text), link = Utility::GetURLFromText(text);
        const std::string line = fmt::format(
            "<color=grey>[{}]</color> {} {}", message.time,
            GameManager::FormatPlayerName(sender.name + ":", sender.status, sender.tag, "grey"), WithLink(text, link));
        // The exchange stores the new line and hands back the former one, so a line equal to its
        // predecessor is left out: A, A, B, A shows as A, B, A. Its id is noted all the same.
        if (line == std::exchange(lastChatText, line)) continue;
        Text& shown = box->AddText(line);
        shown.catchesPointer = !link.empty();
        shown.Get<ChatTextItem>()->link = link;
    }
}

void ChatRooms::ShowOnly(const std::string& text) { box->SetText(text); }

void ChatRooms::ViewedMessages() {
    if (ChatChannel* channel = Selected(); channel && !channel->messages.empty()) {
        channel->highestIdViewed = channel->messages.back().id;
        GamePrefs::SetInt(SeenKey(channel->room), channel->highestIdViewed);
    }
    UpdateMessageCounts();
}

void ChatRooms::UpdateMessageCounts() {
    int total = 0;
    for (size_t i = 0; i < channels.size(); ++i) {
        const int unread = channels[i].Unread();
        total += unread;
        SceneObject* badge = tabs[i]->Owner().Child("New");
        // The selected channel gets no badge, yet its unread lines count in the total: 3 there and
        // 120 in another show "99" on the other tab, and the box gets 123.
        badge->SetActive(unread > 0 && i != selectedChannelIndex);
        badge->GetInChildren<Text>(true)[0]->text = std::to_string(std::min(unread, 99));
    }
    box->SetUnread(total);
}

// A closed box has no layout: what was asked for then is done when it opens.
void ChatRooms::OnFrame(float) {
    if (!wantToAutoscroll || !box->IsOpen()) return;
    wantToAutoscroll = false;
    // The new lines must be laid out first, or the scroll position would be set against the old
    // height.
    Layout::Update();
    box->scroll->SetVerticalPosition(0);
}

void ChatRooms::Describe(Type<ChatRooms>& type) {
    FIELD(box).Required();
    FIELD(tab).Required();
    FIELD(selectedTab).Required();
}

void ChatTextItem::OnPointerClick(PointerEvent&) {
    if (!link.empty()) OpenUrl(link);
}
