#pragma once

#include <memory>
#include <string_view>

#include "engine/audio/AudioClip.h"

namespace engine {

// Shipped sounds by their resource path, such as "sounds/click": any case, with or without ".ogg" or ".wav".
// Short ones stay loaded; music goes when nobody plays it any more.
class Sounds {
public:
    // Null, with a log line the first time, when there is no such sound.
    static std::shared_ptr<AudioClip> Load(std::string_view path);
};

}  // namespace engine
