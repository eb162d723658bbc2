/*
 * Hands each line to one sink shared by the whole program, or prints it to standard error while
 * that sink is empty. The sink and its mutex are created at first use, so logging works during
 * static initialization too. The mutex stays locked while a sink runs, so a sink must not log or
 * call SetSink itself.
 */
#include "engine/base/Log.h"

#include <algorithm>
#include <cstdio>
#include <mutex>

namespace engine {
namespace {

std::mutex& SinkLock() {
    static std::mutex lock;
    return lock;
}

Log::Sink& CurrentSink() {
    static Log::Sink sink;
    return sink;
}

}  // namespace

void Log::Write(LogLevel level, std::string_view line) {
    std::lock_guard guard(SinkLock());  // during the call, too: whoever takes a sink away is done with it
    if (const Sink& sink = CurrentSink()) return sink(level, line);
    static constexpr const char* NAMES[] = {"info", "warning", "error"};
    static constexpr std::size_t LONGEST = 4000;  // a line may quote what somebody else has sent
    fmt::print(stderr, "[{}] {}\n", NAMES[static_cast<int>(level)], line.substr(0, LONGEST));
}

Log::Sink Log::SetSink(Sink sink) {
    std::lock_guard guard(SinkLock());
    return std::exchange(CurrentSink(), std::move(sink));
}

LogCapture::LogCapture() {
    // The sink keeps this object's address, which is why a capture cannot be copied.
    previous = Log::SetSink([this](LogLevel level, std::string_view text) {
        lines.push_back({level, std::string(text)});
    });
}

// Puts back the sink found at construction, so nested captures must end in reverse order.
LogCapture::~LogCapture() { Log::SetSink(std::move(previous)); }

int LogCapture::Count(LogLevel level) const { return static_cast<int>(std::ranges::count(lines, level, &Line::level)); }

bool LogCapture::Contains(std::string_view part) const {
    return std::ranges::any_of(lines, [&](const Line& line) { return line.text.find(part) != std::string::npos; });
}

}  // namespace engine
