#include "engine/ui/Motion.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"

namespace engine {

float Ease(Curve curve, float t) {
    switch (curve) {
        case Curve::Linear:
            return t;
        case Curve::QuadraticIn:
            return t * t;
        case Curve::QuadraticOut:
            return 1 - (1 - t) * (1 - t);
        case Curve::ExponentialOut:
            return t >= 1 ? 1 : 1 - std::exp2(-10 * t);
        case Curve::SineInOut:
            return (1 - std::cos(std::numbers::pi_v<float> * t)) / 2;
        case Curve::BackOut:
            return 1 + 2.70158f * std::pow(t - 1, 3.f) + 1.70158f * std::pow(t - 1, 2.f);
        case Curve::BounceOut:
            break;
    }
    const auto arc = [&t](float middle, float base) { return 7.5625f * std::pow(t - middle / 2.75f, 2.f) + base; };
    if (t < 1 / 2.75f) return arc(0, 0);
    if (t < 2 / 2.75f) return arc(1.5f, 0.75f);
    if (t < 2.5f / 2.75f) return arc(2.25f, 0.9375f);
    return arc(2.625f, 0.984375f);
}

Ref<ValueTween> ValueTween::Start(SceneObject& owner, float from, float to, float seconds, Curve curve, Step step,
                                  std::function<void()> end) {
    auto* tween = owner.Add<ValueTween>();
    tween->from = from;
    tween->to = to;
    tween->seconds = seconds;
    tween->curve = curve;
    tween->step = std::move(step);
    tween->end = std::move(end);
    const Ref<ValueTween> running = tween;
    if (tween->step) tween->step(seconds > 0 ? from : to);
    if (running && seconds <= 0) tween->Finish();
    return running;
}

void ValueTween::Stop() { World::Get().DestroyNow(this); }

void ValueTween::Finish() {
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
    if (step) step(from + (to - from) * Ease(curve, time / seconds));
}

std::function<void(const std::string&)> PanelAnimation::playSound;

void PanelAnimation::MoveIn() {
    if (running) {
        running->Stop();
    } else {
        rest = Owner().rect->AnchoredPosition();
        part = 0;
    }
    away = false;
    Owner().SetActive(true);
    if (playSound && !inSound.empty()) playSound(inSound);
    running = ValueTween::Start(Owner(), part, 1, seconds, Curve::QuadraticOut, [this](float p) { Show(p); });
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
        Owner(), part, 0, seconds, Curve::QuadraticOut, [this](float p) { Show(p); },
        [this] { Owner().SetActive(false); });
}

void PanelAnimation::Show(float shown) {
    part = shown;
    Owner().rect->SetAnchoredPosition(rest + from * (1 - part));
    Owner().GetOrAdd<CanvasGroup>()->alpha = restingAlpha * part;
}

// Whoever switches the panel on next finds it in its place.
void PanelAnimation::OnDisabled() {
    if (!running && !away) return;
    if (running) running->Stop();
    away = false;
    Show(1);
}

void PanelAnimation::Describe(Type<PanelAnimation>& type) {
    type.Field("from", &PanelAnimation::from);
    type.Field("seconds", &PanelAnimation::seconds);
    type.Field("restingAlpha", &PanelAnimation::restingAlpha);
    type.Field("inSound", &PanelAnimation::inSound);
    type.Field("outSound", &PanelAnimation::outSound);
    type.Call("MoveIn", &PanelAnimation::MoveIn);
    type.Call("MoveOut", &PanelAnimation::MoveOut);
}

}  // namespace engine
