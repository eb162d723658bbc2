#pragma once
#include <memory>
#include <string>

// Shipped resources by path: engine::Texture, const engine::Sprite and engine::AudioClip. None for a missing one,
// which is looked up only once, until there are new files. Sprites that may still be painted have a stand-in. What
// nobody uses any more may be freed, and is loaded again when asked for.
class CachedResources {
public:
    template <class T>
    static std::shared_ptr<T> Load(const std::string& path);
};
