#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

enum class LogLevel { Info, Warning, Error };

// The program's log. Lines go to standard error until a sink takes them; any thread may write.
class Log {
public:
    using Sink = std::function<void(LogLevel, std::string_view)>;

    template <typename... Args>
    static void Info(fmt::format_string<Args...> text, Args&&... args) {
        Write(LogLevel::Info, fmt::format(text, std::forward<Args>(args)...));
    }
    template <typename... Args>
    static void Warning(fmt::format_string<Args...> text, Args&&... args) {
        Write(LogLevel::Warning, fmt::format(text, std::forward<Args>(args)...));
    }
    template <typename... Args>
    static void Error(fmt::format_string<Args...> text, Args&&... args) {
        Write(LogLevel::Error, fmt::format(text, std::forward<Args>(args)...));
    }

    static void Write(LogLevel level, std::string_view line);

    // Returns the sink that was in place; an empty sink means standard error.
    static Sink SetSink(Sink sink);
};

// Keeps every line logged during its life instead of printing it. For tests.
class LogCapture {
public:
    LogCapture();
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;
    LogCapture& operator=(const LogCapture&) = delete;

    struct Line {
        LogLevel level;
        std::string text;
    };
    std::vector<Line> lines;

    int Count(LogLevel level) const;
    bool Contains(std::string_view part) const;

private:
    Log::Sink previous;
};

}  // namespace engine
