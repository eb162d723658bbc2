/*
 * Builds a table of easing functions from a few basic curves. A curve maps time to the fraction of
 * the way gone; templates derive its slowing and two-sided forms, and Between applies the fraction
 * to a start and an end. Two helpers for angles and knocks stand apart from the table.
 */
#include "engine/base/Easing.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace engine {
namespace {

constexpr float PI = 3.1415927f;
constexpr float OVERSHOOT = 1.70158f;
constexpr float OVERSHOOT_BOTH = OVERSHOOT * 1.525f;

template <int N>
float Power(float v) {
    float result = v;
    for (int i = 1; i < N; ++i) result *= v;
    return result;
}

// The fraction of the way that a curve has gone at v.
using Curve = float (*)(float v);

template <int N>
float InPower(float v) {
    return Power<N>(v);
}
float InSine(float v) { return 1 - std::cos(v * (PI / 2)); }
float InExpo(float v) { return std::exp2(10 * (v - 1)); }
float InCirc(float v) { return 1 - std::sqrt(1 - v * v); }
// Dips below 0 before it rises: with OVERSHOOT, v = 0.5 gives about -0.088. The constant is passed
// by reference, as a template argument that is fixed when compiling.
template <const float& OVER>
float InBack(float v) {
    return v * v * ((OVER + 1) * v - OVER);
}

// Each curve that speeds up has a partner that slows down, and one that does both.
template <Curve In>
float Out(float v) {
    // Runs the curve backwards from its end: for the square, 0.25 gives 1 - 0.75 * 0.75 = 0.4375.
    return 1 - In(1 - v);
}
template <Curve In>
float InOut(float v) {
    // Each half is the curve at half size, the second one mirrored: for the square, 0.25 gives
    // 0.125 and 0.75 gives 0.875.
    return v < 0.5f ? 0.5f * In(2 * v) : 1 - 0.5f * In(2 - 2 * v);
}

float InOutSine(float v) { return -0.5f * (std::cos(PI * v) - 1); }
float Linear(float v) { return std::clamp(v, 0.0f, 1.0f); }

// Passes the end and comes back: 0.5 gives about 1.05, while at 1 the rest is 0 and the result
// exactly 1.
float Spring(float v) {
    const float t = Linear(v), rest = 1 - t;
    return (t + std::pow(rest, 2.2f) * std::sin(PI * t * (0.2f + 2.5f * t * t * t))) * (1 + 1.2f * rest);
}

// Four parabolas that meet at 1, where it hits the end. Between the hits it falls back to 0.75,
// 0.9375 and 0.984375.
float Bounce(float v) {
    constexpr float STEEPNESS = 7.5625f;
    if (v < 1 / 2.75f) return STEEPNESS * v * v;
    if (v < 2 / 2.75f) return STEEPNESS * Power<2>(v - 1.5f / 2.75f) + 0.75f;
    if (v < 2.5f / 2.75f) return STEEPNESS * Power<2>(v - 2.25f / 2.75f) + 0.9375f;
    return STEEPNESS * Power<2>(v - 2.625f / 2.75f) + 0.984375f;
}

template <Curve F>
float Between(float start, float end, float value) {
    return start + (end - start) * F(value);
}

// Indexed by the number of an EasingType, so the order must be that of the enum.
constexpr EasingFunction CURVES[] = {
    Between<InPower<2>>,
    Between<Out<InPower<2>>>,
    Between<InOut<InPower<2>>>,
    Between<InPower<3>>,
    Between<Out<InPower<3>>>,
    Between<InOut<InPower<3>>>,
    Between<InPower<4>>,
    Between<Out<InPower<4>>>,
    Between<InOut<InPower<4>>>,
    Between<InPower<5>>,
    Between<Out<InPower<5>>>,
    Between<InOut<InPower<5>>>,
    Between<InSine>,
    Between<Out<InSine>>,
    Between<InOutSine>,
    Between<InExpo>,
    Between<Out<InExpo>>,
    Between<InOut<InExpo>>,
    Between<InCirc>,
    Between<Out<InCirc>>,
    Between<InOut<InCirc>>,
    Between<Linear>,
    Between<Spring>,
    Between<Bounce>,
    Between<InBack<OVERSHOOT>>,
    Between<Out<InBack<OVERSHOOT>>>,
    Between<InOut<InBack<OVERSHOOT_BOTH>>>,
};

}  // namespace

EasingFunction GetEasingFunction(EasingType easing) {
    // A negative number becomes a huge one here, so the single comparison below rejects it too.
    const auto number = static_cast<std::size_t>(easing);
    return number < std::size(CURVES) ? CURVES[number] : nullptr;
}

float clerp(float start, float end, float value) {
    const float way = end - start;
    // From 350 to 10 the way is -340, which becomes 20; halfway is 360. A way of exactly 180
    // either way stays as it is.
    if (way < -180) return start + (way + 360) * value;
    if (way > 180) return start + (way - 360) * value;
    return start + way * value;
}

float punch(float amplitude, float value) {
    // Needed at 1, where the sine is not 0 and would leave about 0.0008 of the amplitude.
    if (value == 0 || value == 1) return 0;
    return std::exp2(-10 * value) * amplitude * std::sin(value * (2 * PI) / 0.3f);
}

}  // namespace engine
