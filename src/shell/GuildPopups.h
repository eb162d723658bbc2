#pragma once
#include "session/Guilds.h"
#include "shell/HeaderPanel.h"

class GuildManager;

// What the player may do with a member of his guild.
class GuildMemberMenu : public HeaderPanel {
public:
    engine::Ref<GuildManager> hall;
    engine::Ref<engine::Text> title;
    engine::Ref<engine::SceneObject> promoteButton, transferButton, demoteButton, kickButton;

    static bool HasActions(std::string_view role, std::string_view target);
    void OpenFor(const GuildMember& member);
    void OnButtonView();
    void OnButtonPromote();
    void OnButtonTransfer();
    void OnButtonDemote();
    void OnButtonKick();
    static void Describe(engine::Type<GuildMemberMenu>& type);

private:
    using Request = void (*)(const std::string& userId, GameManager::GuildCallback callback);
    void Ask(const char* question, Request request, const std::string& notice = "");
    GuildMember member;
};

// Gold for the guild's level, as much as the player has and the day allows.
class GuildDonatePanel : public HeaderPanel {
public:
    engine::Ref<GuildManager> hall;
    engine::Ref<engine::Slider> slider;
    engine::Ref<engine::Text> amountText, limitText;
    engine::Ref<engine::Button> confirmButton;

    void Open() override;
    void UpdateForm();
    void OnButtonConfirm();
    static void Describe(engine::Type<GuildDonatePanel>& type);

private:
    int MaxDonation() const;
};
