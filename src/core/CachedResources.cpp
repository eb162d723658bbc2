/*
 * Shares loaded textures, sprites and sounds by path. Each specialization of Load supplies its own
 * loader to LoadOnce, which keeps a separate cache for each type and holds only weak references,
 * so the callers own the resources.
 */
#include "core/CachedResources.h"

#include <unordered_map>

#include "engine/audio/Sounds.h"
#include "engine/base/Files.h"
#include "engine/render/Textures.h"
#include "engine/ui/Sprite.h"

using namespace engine;

template <class T, class F>
static std::shared_ptr<T> LoadOnce(const std::string& path, F&& load) {
    struct Entry {
        std::weak_ptr<T> resource;
        int missingSince = -1;  // which listing of the files
    };
    static std::unordered_map<std::string, Entry> cache;
    Entry& entry = cache[path];
    std::shared_ptr<T> resource = entry.resource.lock();
    // A miss stores the current listing number, say 4, and returns null until Refreshes gives
    // another number. A resource that was found stores -1, so it is loaded again after it has been
    // freed.
    if (resource || entry.missingSince == Files::Refreshes()) return resource;
    resource = load();
    entry = {resource, resource ? -1 : Files::Refreshes()};
    return resource;
}

template <>
std::shared_ptr<Texture> CachedResources::Load(const std::string& path) {
    return LoadOnce<Texture>(path, [&] { return Textures::Exists(path) ? Textures::Load(path) : nullptr; });
}

template <>
std::shared_ptr<const Sprite> CachedResources::Load(const std::string& path) {
    return LoadOnce<const Sprite>(
        path, [&] { return Sprite::Exists(path) || Files::IsBeingPainted() ? Sprite::Load(path) : nullptr; });
}

template <>
std::shared_ptr<AudioClip> CachedResources::Load(const std::string& path) {
    return LoadOnce<AudioClip>(path, [&] { return Sounds::Load(path); });
}
