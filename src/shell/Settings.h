#pragma once
#include <string>

#include "engine/ui/Controls.h"

// Controls that show a setting and store what the player chooses, at once.
struct Settings {
    static engine::Signal<const std::string&>& Changed();  // its key, after every choice
};

class SettingToggle : public engine::Component {
public:
    std::string setting;
    bool isOn = true;  // while nothing is stored
    void OnCreated() override;
    void OnEnabled() override;
    static void Describe(engine::Type<SettingToggle>& type);

private:
    engine::Subscription changed;
};

class SettingSlider : public engine::Component {
public:
    std::string setting;
    int value = 100;                  // while nothing is stored
    engine::Ref<engine::Text> label;  // "40%", or that it is off; may be missing
    void OnCreated() override;
    void OnEnabled() override;
    static void Describe(engine::Type<SettingSlider>& type);

private:
    void Store();
    void ShowValue();
    engine::Subscription changed;
};
