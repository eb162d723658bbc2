#pragma once
#include <functional>

#include "engine/base/Easing.h"
#include "engine/ui/Canvas.h"

namespace engine {

// A number that runs from one value to another, in real seconds. It belongs to an object and ends with it.
class ValueTween : public Component {
public:
    using Step = std::function<void(float)>;
    static Ref<ValueTween> Start(SceneObject& owner, float from, float to, float seconds, EasingType easing, Step step,
                                 std::function<void()> end = {});
    void Stop();    // where it is; `end` is not called
    void Finish();  // at its last value
    void OnFrame(float seconds) override;

private:
    float from = 0, to = 0, seconds = 0, time = 0;
    EasingType easing = EasingType::linear;
    Step step;
    std::function<void()> end;
};

// Brings a panel in from beside its place, and takes it away again.
class PanelAnimation : public Component {
public:
    glm::vec2 from{0, -60};  // where it comes from, relative to its place
    float seconds = 0.22f;
    float restingAlpha = 1;
    std::string inSound, outSound;
    static std::function<void(const std::string&)> playSound;  // the game's; may stay empty

    void MoveIn();   // switches the object on
    void MoveOut();  // and off at the end
    bool IsAnimating() const { return bool(running); }
    void OnDisabled() override;
    static void Describe(Type<PanelAnimation>& type);

private:
    void Show(float part);
    Ref<ValueTween> running;
    glm::vec2 rest{0};
    float part = 1;  // 0: away, 1: in its place
    bool away = false;
};

}  // namespace engine
