#pragma once
#include <limits>
#include <optional>
#include <string>
#include <vector>

#include "engine/text/TextMesh.h"

// A number in the world, written where a row of flat objects marks the places of its digits.
class CountText : public engine::Component {
public:
    // digits: from left to right; they are hidden. The label hangs on the last of them (alignRight) or the first, as
    // its child (attach) or beside it. None without digits.
    static CountText* Create(const std::vector<engine::SceneObject*>& digits, bool alignRight, bool attach);
    // On one object, whose colour it follows, for numbers that fade.
    static CountText* Float(engine::SceneObject& quad, int number);

    void SetText(const std::string& value);
    void SetNumber(int number) { SetNumbers(number, NONE); }  // nothing is shown for 0 and less
    void SetNumbers(int number, int total);                   // "3/30", whatever the numbers
    void SetFraction(int available, int total) { SetNumbers(available, total); }

    void OnLateFrame(float) override;

private:
    static constexpr int NONE = std::numeric_limits<int>::min();
    void Write(const std::string& value);

    engine::Ref<engine::TextMesh> text;
    engine::Ref<engine::Renderer> colorSource;
    std::optional<std::string> shown;
    bool stacked = false;  // one digit below the other
    int shownNumber = NONE, shownTotal = NONE;
};
