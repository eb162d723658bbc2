#include "shell/MessageBoxes.h"

#include <algorithm>

#include "core/base/Loc.h"
#include "engine/base/Clock.h"
#include "engine/ui/Pointer.h"

using namespace engine;

// A double click on one box is no answer to the next, and a word that is being written is none to any.
static constexpr float BETWEEN_BOXES = 0.25f, AMID_WRITING = 0.75f;

static bool IsPast(const MessageBoxes::Box& box) { return box.isStillAsked && !box.isStillAsked(); }

void MessageBoxes::Add(Box box) {
    // What fails again and again is read once.
    const auto isSame = [&](const Box& other) { return other.text == box.text && !other.isQuestion && !other.ok; };
    if (!box.isQuestion && !box.ok && std::ranges::any_of(boxes, isSame)) return;
    // Who wants to leave twice is asked once; what he wanted last counts. Where somebody awaits a no, each is asked.
    const auto asked = std::ranges::find_if(boxes, [&](const Box& other) {
        return box.isQuestion && other.isQuestion && !other.cancel && other.text == box.text;
    });
    if (asked != boxes.end()) {
        *asked = std::move(box);
        return;
    }
    boxes.push_back(std::move(box));
    if (boxes.size() == 1) ShowFirst();
}

void MessageBoxes::ShowFirst(float leastDelay) {
    if (Selectable* focused = Pointer::Get().Focused(); focused && focused->TakesText()) {
        writer = focused;
        Pointer::Get().Focus(nullptr);
        leastDelay = AMID_WRITING;
    }
    const Box& box = boxes.front();
    std::vector<MessageDialog::Choice> choices{{Loc::T("OK"), [this] { Answer(true); }}};
    if (box.isQuestion) choices.emplace_back(Loc::T("Cancel"), [this] { Answer(false); });
    Get<MessageDialog>()->Show("", box.text, choices);
    delay = std::max(box.inputDelay, leastDelay);
    EnableButtons(delay <= 0);
}

// The dialog has closed. What waits comes first, so that an error in the callback leaves nobody waiting.
void MessageBoxes::Answer(bool isOk) {
    const Box answered = std::move(boxes.front());
    boxes.pop_front();
    GoOn();
    if (IsPast(answered)) return;  // since the last frame
    if (const auto& callback = isOk ? answered.ok : answered.cancel) callback();
}

void MessageBoxes::Dismiss() {
    if (IsOpen() && delay <= 0) Get<MessageDialog>()->Buttons[boxes.front().isQuestion ? 1 : 0]->Click();
}

void MessageBoxes::Withdraw() {
    const bool isShown = IsOpen() && IsPast(boxes.front());
    std::erase_if(boxes, IsPast);
    if (!isShown) return;
    Owner().SetActive(false);
    GoOn();
}

void MessageBoxes::GoOn() {
    if (IsOpen())
        ShowFirst(BETWEEN_BOXES);
    else if (Selectable* field = std::exchange(writer, nullptr).Get())
        field->Focus();
}

void MessageBoxes::OnFrame(float) {
    Withdraw();
    if (delay <= 0) return;
    delay -= Clock::UnscaledDeltaTime();
    if (delay <= 0) EnableButtons(true);
}

void MessageBoxes::EnableButtons(bool isOn) {
    for (const auto& button : Get<MessageDialog>()->Buttons) button->interactable = isOn;
    if (isOn) Get<MessageDialog>()->TakeKeyboard();
}
