#pragma once

#include <string_view>

namespace engine {

// Work that goes on by itself, such as a download or the loading of a scene. Routines wait for it by yielding
// a shared pointer to it.
class Pending {
public:
    virtual ~Pending() = default;
    virtual bool IsDone() const = 0;
    // One word for log lines.
    virtual std::string_view Kind() const { return "operation"; }
};

}  // namespace engine
