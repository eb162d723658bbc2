#pragma once

#include <concepts>
#include <coroutine>
#include <exception>
#include <memory>
#include <source_location>
#include <string>
#include <string_view>
#include <variant>

#include "engine/base/Pending.h"

// A function that can pause. It runs when something advances it, usually the CoroutineManager, until it
// yields what it waits for:
//
//   Routine Greet(std::string name) {
//       co_yield NextFrame;                // the next frame
//       co_yield 0.5f;                     // half a second of game time
//       co_yield Fetch(name);              // another routine, until that has ended
//       co_yield download;                 // a shared pointer to an engine::Pending
//       co_yield WaitRealSeconds(2);       // whatever the game's time does
//   }
//
// Take parameters by value: a reference is gone when the routine goes on. Write no lambda with captures as a
// routine, for the same reason. Nothing of it runs before it is advanced.
struct RoutineFrame;

class Routine {
public:
    using promise_type = RoutineFrame;

    Routine() = default;
    // Yield a routine that you hold with std::move: two that hold each other would never be freed.
    Routine(Routine&&) = default;
    Routine& operator=(Routine&&) = default;

    // Runs up to the next yield. False when the routine has ended; an error inside ends it and is thrown
    // here.
    bool Advance();
    // What the last Advance yielded.
    RoutineFrame& Yielded() const { return *frame; }
    // The function's name, for log lines.
    std::string Description() const;

    bool IsRunning() const;
    explicit operator bool() const { return frame != nullptr; }
    void Reset() { frame.reset(); }
    // Another hold on the same routine, which keeps it alive while it may be stopped from inside.
    Routine Share() const { return Routine(frame); }
    // Keeps the caller's locals alive as long as this routine, which may refer to them.
    void KeepAlive(const Routine& caller);

private:
    friend RoutineFrame;
    explicit Routine(std::shared_ptr<RoutineFrame> frame) : frame(std::move(frame)) {}

    std::shared_ptr<RoutineFrame> frame;
};

using NextFrameWait = std::monostate;
inline constexpr NextFrameWait NextFrame{};

struct RoutineFrame {
    std::variant<NextFrameWait, float, std::string, Routine, std::shared_ptr<engine::Pending>> value;
    std::exception_ptr error;
    std::shared_ptr<RoutineFrame> caller;
    std::string_view signature;
    bool running = false;

    Routine get_return_object(std::source_location place = std::source_location::current());
    std::suspend_always initial_suspend() { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }
    void return_void() {}

    std::suspend_always yield_value(NextFrameWait) { return Set(NextFrame); }
    template <typename Number>
    requires std::is_arithmetic_v<Number> std::suspend_always yield_value(Number seconds) {
        return Set(static_cast<float>(seconds));
    }
    // Seconds written as text, "0.5".
    std::suspend_always yield_value(std::string_view seconds) { return Set(std::string(seconds)); }
    std::suspend_always yield_value(Routine routine) { return Set(std::move(routine)); }
    template <std::derived_from<engine::Pending> Operation>
    std::suspend_always yield_value(std::shared_ptr<Operation> operation) {
        return Set(std::shared_ptr<engine::Pending>(std::move(operation)));
    }

private:
    template <typename Value>
    std::suspend_always Set(Value newValue) {
        value = std::move(newValue);
        return {};
    }
};

Routine WaitRealSeconds(double seconds);
