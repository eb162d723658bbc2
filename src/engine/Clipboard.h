#pragma once

#include <string>

namespace engine {

// The desktop's clipboard. Needs the window to be open.
class Clipboard {
public:
    static bool Set(const std::string& text);  // false, with a log line, when the desktop refuses
    static std::string Get();
};

}  // namespace engine
