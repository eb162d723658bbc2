#pragma once

namespace engine {

// The curves along which everything moves from start to end. A value is the time, from 0 to 1.
enum class EasingType {
    easeInQuad,
    easeOutQuad,
    easeInOutQuad,
    easeInCubic,
    easeOutCubic,
    easeInOutCubic,
    easeInQuart,
    easeOutQuart,
    easeInOutQuart,
    easeInQuint,
    easeOutQuint,
    easeInOutQuint,
    easeInSine,
    easeOutSine,
    easeInOutSine,
    easeInExpo,
    easeOutExpo,
    easeInOutExpo,
    easeInCirc,
    easeOutCirc,
    easeInOutCirc,
    linear,
    spring,
    bounce,
    easeInBack,
    easeOutBack,
    easeInOutBack
};

using EasingFunction = float (*)(float start, float end, float value);

// Null for a number that is no curve.
EasingFunction GetEasingFunction(EasingType easing);

// From one angle to another the shorter way round, in degrees; it may leave the range 0 to 360.
float clerp(float start, float end, float value);
// A knock that swings back: 0 at both ends.
float punch(float amplitude, float value);

}  // namespace engine
