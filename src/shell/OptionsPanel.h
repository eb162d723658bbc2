#pragma once
#include "core/base/Routine.h"
#include "engine/ui/Lists.h"
#include "shell/HeaderPanel.h"

class ChoiceButtons;

// The player's settings. Most are SettingToggle and SettingSlider in its template; what they change at once is here.
class OptionsPanel : public HeaderPanel {
public:
    engine::Ref<engine::SceneObject> vocals;      // hidden while no song has any
    engine::Ref<ChoiceButtons> speed, languages;  // in the order of Localization::Names()
    engine::Ref<engine::Dropdown> resolution;
    engine::Ref<engine::Toggle> fullscreen;
    engine::Ref<engine::Text> apiKey;

    void Open() override;
    void OnCreated() override;

    void OnSpeed(int index);
    void OnLanguage(int index);
    void OnButtonResetHelp();
    void OnButtonApplyVideo();  // a resolution is tried only when it was confirmed
    void OnButtonAPIKey();      // asks for a new one
    static void Describe(engine::Type<OptionsPanel>& type);

private:
    void Apply(const std::string& setting);
    void ApplyVolume(const std::string& setting);
    void ShowAPIKey();
    Routine GetNewAPIKey();
    bool hasMusic = true;  // its volume was above 0
};
