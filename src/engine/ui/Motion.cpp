/*
 * Moves values over time through a component that lives on the animated object. ValueTween calls
 * its step on each frame and destroys itself at the end; PanelAnimation runs one tween at a time
 * over `part`, from which Show derives both position and alpha. Because `part` outlives a stopped
 * tween, a panel can turn around halfway without a jump.
 */
#include "engine/ui/Motion.h"

#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"

namespace engine {

Ref<ValueTween> ValueTween::Start(SceneObject& owner, float from, float to, float seconds, EasingType easing, Step step,
                                  std::function<void()> end) {
    auto* tween = owner.Add<ValueTween>();
    tween->from = from;
    tween->to = to;
    tween->seconds = seconds;
    tween->easing = easing;
    tween->step = std::move(step);
    tween->end = std::move(end);
    const Ref<ValueTween> running = tween;
    // The first value applies at once, not a frame later. The step may destroy the tween, hence
    // the check of `running`. With no duration the tween is finished before Start returns, and the
    // Ref is empty.
    if (tween->step) tween->step(seconds > 0 ? from : to);
    if (running && seconds <= 0) tween->Finish();
    return running;
}

void ValueTween::Stop() { World::Get().DestroyNow(this); }

void ValueTween::Finish() {
    // Stop destroys this object, so all that is needed afterwards moves into locals first.
    const Step last = std::move(step);
    const auto ended = std::move(end);
    const float value = to;
    Stop();
    if (last) last(value);
    if (ended) ended();
}

void ValueTween::OnFrame(float) {
    time += Clock::UnscaledDeltaTime();
    if (time >= seconds) return Finish();
    if (step) step(GetEasingFunction(easing)(from, to, time / seconds));
}

std::function<void(const std::string&)> PanelAnimation::playSound;

void PanelAnimation::MoveIn() {
    // In mid-flight the panel isn't at its place, so `rest` must not be read again. Stopped at
    // part 0.4, it continues from there to 1.
    if (running) {
        running->Stop();
    } else {
        rest = Owner().rect->AnchoredPosition();
        part = 0;
    }
    away = false;
    Owner().SetActive(true);
    if (playSound && !inSound.empty()) playSound(inSound);
    running = ValueTween::Start(Owner(), part, 1, seconds, EasingType::easeOutQuad, [this](float p) { Show(p); });
}

void PanelAnimation::MoveOut() {
    if (!Owner().ActiveSelf() || away) return;
    if (running)
        running->Stop();
    else
        rest = Owner().rect->AnchoredPosition();
    away = true;
    if (playSound && !outSound.empty()) playSound(outSound);
    running = ValueTween::Start(
        Owner(), part, 0, seconds, EasingType::easeOutQuad, [this](float p) { Show(p); },
        [this] { Owner().SetActive(false); });
}

void PanelAnimation::Show(float shown) {
    part = shown;
    Owner().rect->SetAnchoredPosition(rest + from * (1 - part));
    Owner().GetOrAdd<CanvasGroup>()->alpha = restingAlpha * part;
}

// Whoever switches the panel on next finds it in its place.
void PanelAnimation::OnDisabled() {
    // At the end of MoveOut the tween is already gone and only `away` tells that the panel must be
    // put back. The next MoveIn reads `rest` from that position.
    if (!running && !away) return;
    if (running) running->Stop();
    away = false;
    Show(1);
}

void PanelAnimation::Describe(Type<PanelAnimation>& type) {
    FIELD(from);
    FIELD(seconds);
    FIELD(restingAlpha);
    FIELD(inSound);
    FIELD(outSound);
    CALL(MoveIn);
    CALL(MoveOut);
}

}  // namespace engine
