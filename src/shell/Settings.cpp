/*
 * Ties toggles and sliders to stored preferences. Enabling a control reads its key, with the
 * control's own default for a key not stored; a change by the player is written first and then
 * announced through one signal that all controls share. Listeners get the key only and read the
 * new value themselves.
 */
#include "shell/Settings.h"

#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Chat.h"
#include "session/GameManager.h"

using namespace engine;

Signal<const std::string&>& Settings::Changed() {
    // Created at the first call and shared from then on, so it does not matter whether a listener
    // or a control asks first.
    static Signal<const std::string&> changed;
    return changed;
}

void SettingToggle::OnCreated() {
    changed = Get<Toggle>()->changed.Add([this](bool chosen) {
        GameManager::PressedGUIButton();
        GamePrefs::SetBool(setting, chosen);
        GameManager::ReadChatSettings();  // who hears of the change may ask for them
        Settings::Changed()(setting);
    });
}

void SettingToggle::OnEnabled() { Get<Toggle>()->Set(GamePrefs::GetBool(setting, isOn), false); }

void SettingToggle::Describe(Type<SettingToggle>& type) {
    FIELD(setting).Required();
    FIELD(isOn);
}

void SettingSlider::OnCreated() {
    changed = Get<Slider>()->changed.Add([this](float) { Store(); });
}

void SettingSlider::OnEnabled() {
    Get<Slider>()->Set(float(GamePrefs::GetInt(setting, value)), false);
    ShowValue();
}

void SettingSlider::Store() {
    // The fraction is cut off, not rounded: 39.9 is stored as 39, and ShowValue cuts the same way,
    // so label and preference agree.
    GamePrefs::SetInt(setting, int(Get<Slider>()->Value()));
    ShowValue();
    Settings::Changed()(setting);
}

void SettingSlider::ShowValue() {
    const int shown = int(Get<Slider>()->Value());
    if (label) label->text = shown == 0 ? Loc::T("OPTIONS_OFF") : fmt::format("{}%", shown);
}

void SettingSlider::Describe(Type<SettingSlider>& type) {
    FIELD(setting).Required();
    FIELD(value);
    FIELD(label);
}
