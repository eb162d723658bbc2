#pragma once

#include <chrono>

namespace engine {

// All the time the program knows. The frame clock moves once per frame, in BeginFrame; the steady and the
// wall clock always run. Tests hold all of them and step them by hand.
class Clock {
public:
    using WallTime = std::chrono::system_clock::time_point;

    // Starts a frame that lasts as long as really passed since the last one, but a third of a second at most: who
    // waited for a scene to load would else miss how it opens.
    static void BeginFrame();
    // Starts a frame of the given length in real seconds.
    static void BeginFrame(double seconds);

    // The frame's duration in seconds: scaled by TimeScale, and as it really was.
    static float DeltaTime();
    static float UnscaledDeltaTime();
    // Scaled seconds of all frames so far, and the number of frames.
    static float SinceStart();
    static long FrameCount();

    static float TimeScale();
    static void SetTimeScale(float scale);

    // Real seconds since the program started, from a clock that is never set back.
    static double RealTime();
    // Date and time of day, which the user may set back.
    static WallTime Now();

    // Stops the real and the wall clock where they are, until Release; Advance moves them.
    static void Hold();
    static void Advance(double seconds);
    static void Release();
};

// Holds the clocks during its life. For tests.
struct HeldClock {
    HeldClock() { Clock::Hold(); }
    ~HeldClock() { Clock::Release(); }
    HeldClock(const HeldClock&) = delete;
    HeldClock& operator=(const HeldClock&) = delete;

    // One frame of the given length, all clocks together.
    void Frame(double seconds) {
        Clock::Advance(seconds);
        Clock::BeginFrame(seconds);
    }
};

}  // namespace engine
