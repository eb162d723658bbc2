#pragma once
#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"

// What one speaker's panel shows.
class SpeechPanel : public engine::Component {
public:
    engine::Ref<engine::Image> portrait;
    engine::Ref<engine::Text> speaker, words;
    engine::Ref<engine::Button> skipButton;
    void OnNext();
    void OnSkip();
    static void Describe(engine::Type<SpeechPanel>& type);
};

// Somebody speaks to the player: lines such as "Boris: Well met." one after the other, each until it is confirmed.
// Speakers take turns at the two edges of the screen, and leave its middle, which they often explain, in sight.
class Speech : public engine::Component {
public:
    std::vector<engine::Ref<SpeechPanel>> panels;          // left, right
    std::vector<engine::Ref<SpeechPanel>> prologuePanels;  // above the faces that its painting shows
    engine::Ref<engine::SceneObject> shield;               // keeps the pointer from the screen

    // What comes while somebody speaks waits for its turn. `heard` is called after the last line.
    // The first one stands on the left, unless that is what he speaks of.
    void Say(const std::string& text, std::function<void()> heard = {}, bool isFromRight = false);
    bool IsOpen() const { return !lines.empty(); }

    void OnNext();
    void OnSkip();  // to the end of this text
    void End();     // of all that is left to say; nothing of it was heard
    void OnFrame(float) override;
    static void Describe(engine::Type<Speech>& type);

private:
    struct Line {
        std::string speaker, words;
        bool isLast = false;  // of its text
        std::function<void()> heard;
    };
    static Line ReadLine(std::string_view line);
    void ShowFirst();
    void Fill(SpeechPanel& panel, const Line& line);
    SpeechPanel& Panel() const { return *(isPrologue ? prologuePanels : panels)[side]; }
    engine::PanelAnimation& Motion() const { return *Panel().Get<engine::PanelAnimation>(); }

    std::deque<Line> lines;  // the first one is shown
    std::string shownSpeaker;
    size_t side = 0;
    bool isShown = false, isPrologue = false;
    float pause = 0;  // seconds until the next speaker has come
};
