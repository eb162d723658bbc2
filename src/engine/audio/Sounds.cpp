/*
 * Loads sounds by path and remembers, per lower-case path, the clip or the failed search. A weak
 * pointer finds a clip that somebody still uses; a strong one beside it keeps short clips loaded.
 */
#include "engine/audio/Sounds.h"

#include <map>
#include <optional>
#include <string>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"

namespace engine {
namespace {

constexpr float SHORT_SECONDS = 10;

struct Known {
    std::shared_ptr<AudioClip> kept;
    std::weak_ptr<AudioClip> loaded;
    std::optional<int> missed;  // at which look at the files; music may be composed while the game runs
};
std::map<std::string, Known> known;

}  // namespace

std::shared_ptr<AudioClip> Sounds::Load(std::string_view path) {
    Known& sound = known[ToLower(path)];
    if (auto clip = sound.loaded.lock()) return clip;
    // An empty optional equals no number, so a new path passes. A missing one is searched again
    // only after Files::Refresh has raised the count.
    if (sound.missed == Files::Refreshes()) return nullptr;
    const auto file = Files::Find(path, {"", ".ogg", ".wav"});
    if (!file) {
        if (!sound.missed) Log::Warning("There is no sound \"{}\"", path);
        sound.missed = Files::Refreshes();
        return nullptr;
    }
    // "sounds/click.ogg" gives the name "click". Without a slash, rfind's npos plus 1 wraps to 0
    // and the whole path is kept.
    const std::string_view name = path.substr(path.rfind('/') + 1);
    auto clip = AudioClip::Load(*file, std::string(name.substr(0, name.rfind('.'))));
    sound.loaded = clip;
    if (clip->Length() <= SHORT_SECONDS) sound.kept = clip;
    return clip;
}

void Read(const SceneValue& value, std::shared_ptr<AudioClip>& target) {
    target = value.IsNull() ? nullptr : Sounds::Load(value.String());
    if (!target && !value.IsNull()) value.Complain("there is no sound \"" + value.String() + "\"");
}

}  // namespace engine
