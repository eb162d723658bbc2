#pragma once
#include <set>
#include <vector>

#include "engine/ui/Controls.h"
#include "session/Chat.h"

class ChatBox;

// The chat: a channel for every room that the server puts the player into, and a tab for each in the header's box. The
// last line seen in a room is remembered from run to run.
class ChatRooms : public engine::Component, public ChatManager {
public:
    engine::Ref<ChatBox> box;
    engine::Ref<engine::Button> tab;  // the one that the others are copied from
    engine::SpritePtr selectedTab;

    void OnLogin() override { FullyUpdateGUI(); }
    void OnConnected() override;
    void OnDisconnected() override;
    void OnJoinedChatRoom(const engine::SocketClient::Room& room) override;
    void OnLeftChatRoom(const engine::SocketClient::Room& room) override;
    void OnGotMessages(const engine::SocketClient::Room& room, const std::vector<Message>& messages) override;
    void SelectGameChat() override;
    void SendChatMessage(const std::string& text) override;

    void OnCreated() override;
    void OnFrame(float) override;
    static void Describe(engine::Type<ChatRooms>& type);

private:
    struct ChatChannel {
        std::string room;
        std::vector<Message> messages;
        int highestIdViewed = 0;
        int Unread() const;
    };
    ChatChannel* Selected();
    ChatChannel* Find(const std::string& room);
    void Select(size_t index);
    void FullyUpdateGUI();
    void ShowTabs();
    void DisplayMessages();
    void ViewedMessages();
    void UpdateMessageCounts();
    void ShowOnly(const std::string& text);

    std::vector<ChatChannel> channels;
    size_t selectedChannelIndex = 0;
    std::set<int> displayedMessageIds;  // of the selected channel
    std::string lastChatText;
    bool wantToAutoscroll = false;
    std::vector<engine::Ref<engine::Button>> tabs;
    std::vector<engine::Subscription> wires, tabWires;
};

// A line of the chat. One with a link to the game's own pages opens it when pressed.
class ChatTextItem : public engine::Component {
public:
    std::string link;
    void OnPointerClick(engine::PointerEvent&) override;
    static void Describe(engine::Type<ChatTextItem>&) {}
};
