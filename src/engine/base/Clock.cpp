/*
 * Keeps one global state for frame time, real time and wall time. Each frame stores its length
 * once, so that all who ask during it get the same answer. While held, the real and wall clocks
 * are two stored values that Advance moves.
 */
#include "engine/base/Clock.h"

#include <algorithm>

namespace engine {
namespace {

constexpr double LONGEST_FRAME = 1 / 3.0;

struct State {
    std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
    double lastFrame = 0;
    double sinceStart = 0;
    float delta = 0, unscaledDelta = 0, scale = 1;
    long frames = 0;
    bool held = false;
    double heldReal = 0;
    Clock::WallTime heldWall;
};

State state;

}  // namespace

void Clock::BeginFrame() { BeginFrame(std::min(RealTime() - state.lastFrame, LONGEST_FRAME)); }

void Clock::BeginFrame(double seconds) {
    // Also set when the length was given, so that the next measured frame counts from here.
    state.lastFrame = RealTime();
    state.unscaledDelta = static_cast<float>(seconds);
    state.delta = static_cast<float>(seconds * state.scale);
    state.sinceStart += seconds * state.scale;
    ++state.frames;
}

float Clock::DeltaTime() { return state.delta; }
float Clock::UnscaledDeltaTime() { return state.unscaledDelta; }
float Clock::SinceStart() { return static_cast<float>(state.sinceStart); }
long Clock::FrameCount() { return state.frames; }
float Clock::TimeScale() { return state.scale; }
void Clock::SetTimeScale(float scale) { state.scale = scale; }

double Clock::RealTime() {
    if (state.held) return state.heldReal;
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - state.start).count();
}

Clock::WallTime Clock::Now() { return state.held ? state.heldWall : std::chrono::system_clock::now(); }

void Clock::Hold() {
    if (state.held) return;
    // Both clocks must be read before held is set, as from then on they return the held values
    // themselves.
    state.heldReal = RealTime();
    state.heldWall = Now();
    state.held = true;
}

void Clock::Advance(double seconds) {
    state.heldReal += seconds;
    state.heldWall += std::chrono::duration_cast<WallTime::duration>(std::chrono::duration<double>(seconds));
}

void Clock::Release() {
    state.held = false;
    // Read from the running clock again. Otherwise, after an Advance of 60 s in a hold of 1 s, the
    // next measured frame would last about -59 s.
    state.lastFrame = RealTime();
}

}  // namespace engine
