#pragma once
#include <deque>
#include <functional>
#include <string>

#include "engine/ui/Controls.h"

// Somebody speaks to the player: lines such as "Boris: Well met." one after the other, each until it is confirmed.
class AvatarMessage : public engine::Component {
public:
    engine::Ref<engine::Image> portrait;
    engine::Ref<engine::Text> speaker, words;
    engine::Ref<engine::Button> skipButton;

    // What comes while somebody speaks waits for its turn. `heard` is called after the last line.
    void Say(const std::string& text, std::function<void()> heard = {});
    bool IsOpen() const { return Owner().ActiveSelf(); }
    void Close();  // without calling anybody

    void OnNext();
    void OnSkip();
    static void Describe(engine::Type<AvatarMessage>& type);

private:
    struct Line {
        std::string speaker, words;
        std::function<void()> heard;  // after the last line of a text
    };
    void Show();
    std::deque<Line> lines;  // the first one is shown
};
