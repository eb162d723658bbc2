/*
 * Drives coroutines through shared pointers to their promise. Advance resumes the body up to its
 * next yield, which leaves what it waits for in the frame's value for the caller to read through
 * Yielded.
 */
#include "core/base/Routine.h"

#include <stdexcept>
#include <utility>

#include "engine/base/Clock.h"

Routine RoutineFrame::get_return_object(std::source_location place) {
    signature = place.function_name();
    return Routine(std::shared_ptr<RoutineFrame>(this, [](RoutineFrame* frame) {
        // Declared first so that it is released last: the routine's locals, destroyed on the next
        // line, may refer to the caller's.
        const auto caller = std::move(frame->caller);
        std::coroutine_handle<RoutineFrame>::from_promise(*frame).destroy();
    }));
}

bool Routine::Advance() {
    const auto handle = std::coroutine_handle<RoutineFrame>::from_promise(*frame);
    if (frame->running) throw std::logic_error("The routine " + Description() + " was advanced from within itself");
    if (handle.done()) return false;
    const auto self = frame;  // the routine may drop the last reference to itself
    // Drops what the last yield left, such as a finished inner routine, before the body goes on.
    self->value = NextFrame;
    self->running = true;
    handle.resume();
    self->running = false;
    // The exchange clears the error, so it is thrown once; later calls find the routine done and
    // return false.
    if (self->error) std::rethrow_exception(std::exchange(self->error, nullptr));
    return !handle.done();
}

bool Routine::IsRunning() const { return frame && frame->running; }

void Routine::KeepAlive(const Routine& caller) { frame->caller = caller.frame; }

// "Routine Screen::_Login(std::string)" becomes "Screen::_Login".
std::string Routine::Description() const {
    if (!frame) return "routine";
    const std::string_view name = frame->signature.substr(0, frame->signature.find('('));
    return std::string(name.substr(name.rfind(' ') + 1));
}

Routine WaitRealSeconds(double seconds) {
    // Runs at the first advance, not at the call, so the wait is counted from there.
    const double end = engine::Clock::RealTime() + seconds;
    while (engine::Clock::RealTime() < end) co_yield NextFrame;
}
