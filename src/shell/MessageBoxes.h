#pragma once
#include <deque>
#include <functional>
#include <string>

#include "core/ui/MessageDialog.h"

// The notices and questions of the whole game, one after the other in the MessageDialog on the same object.
class MessageBoxes : public engine::Component {
public:
    struct Box {
        std::string text;
        std::function<void()> ok, cancel;
        std::function<bool()> isStillAsked;  // none: until it is answered
        bool isQuestion = false;             // has a button to cancel
        float inputDelay = 0;                // seconds in which no press counts
    };
    void Add(Box box);
    bool IsOpen() const { return !boxes.empty(); }
    void Dismiss();  // as the player does who wants nothing: Cancel, or OK where there is nothing else

    void OnFrame(float) override;
    static void Describe(engine::Type<MessageBoxes>&) {}

private:
    void ShowFirst(float leastDelay = 0);
    void Answer(bool isOk);
    void Withdraw();  // what nobody asks any more
    void GoOn();      // to the next box, or back to what was being written
    void EnableButtons(bool isOn);
    std::deque<Box> boxes;  // the first one is shown
    float delay = 0;
    engine::Ref<engine::Selectable> writer;  // the field that a box took the keyboard from, and gives it back to
};
