#pragma once
#include <deque>
#include <string>
#include <vector>

#include "engine/ui/Motion.h"
#include "engine/ui/Text.h"

// News that passes by at the top of the screen, one after the other.
class Notifications : public engine::Component {
public:
    engine::Ref<engine::PanelAnimation> panel;
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> message;
    std::vector<engine::SpritePtr> icons;  // by HeaderMenu::NotificationType

    struct Notice {
        std::string text;
        size_t icon = 0;
        float seconds = 0;
        bool isQuiet = false;  // talk, not progress: paler
        bool isRich = false;   // our own words, which may be coloured; never a player's
    };
    void Add(Notice notice) { waiting.push_back(std::move(notice)); }
    void Clear();

    void OnFrame(float) override;
    static void Describe(engine::Type<Notifications>& type);

private:
    std::deque<Notice> waiting;
    float remaining = 0;  // seconds of the one on screen
};
