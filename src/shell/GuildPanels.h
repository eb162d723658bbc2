#pragma once
#include "engine/ui/InputField.h"

class ChoiceButtons;
class GuildManager;

// Founds a guild: its name, its tag, and who may join.
class GuildCreatePanel : public engine::Component {
public:
    engine::Ref<GuildManager> hall;
    engine::Ref<engine::InputField> nameField, tagField;
    engine::Ref<ChoiceButtons> joinMode;
    engine::Ref<engine::Text> previewText, modeText, feeText, errorText;
    engine::Ref<engine::Button> confirmButton;

    void UpdateForm();
    void OnTagChanged(const std::string& text);
    void OnButtonConfirm();
    void OnButtonCancel();
    static void Describe(engine::Type<GuildCreatePanel>& type);

private:
    std::string WhatIsWrong() const;  // a term
};

// Description and message of the day, for officers; the leader also says who may join, and may disband the guild.
class GuildSettingsPanel : public engine::Component {
public:
    engine::Ref<GuildManager> hall;
    engine::Ref<engine::InputField> descriptionField, motdField;
    engine::Ref<engine::Text> descriptionCountText, motdCountText, modeText, noteText;
    engine::Ref<engine::SceneObject> leaderOnly;
    engine::Ref<ChoiceButtons> joinMode;

    void Show();
    void UpdateTextCounts();
    void OnModeChanged(int index);
    void OnButtonSave();
    void OnButtonDisband();
    static void Describe(engine::Type<GuildSettingsPanel>& type);

private:
    struct Profile {
        std::string guildId, description, motd;
    };
    Profile stored;  // as last put into the fields: what differs from it is being typed
};
