#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Pending.h"
#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// The scene files of data/scenes; docs/scenes.md tells how they are written.
class Scenes {
public:
    // Loading goes on by itself; the scene changes between two frames.
    class Loading : public Pending {
    public:
        bool IsDone() const override { return done; }
        std::string_view Kind() const override { return "scene"; }
        float Progress() const { return progress; }
        bool Failed() const { return failed; }

    private:
        friend class Scenes;
        std::string name;
        std::vector<std::string> pictures;
        size_t loaded = 0;
        float progress = 0;
        bool done = false, failed = false;
    };

    static const std::string& ActiveName();
    static bool Exists(std::string_view name);
    static std::vector<std::string> Names();
    static std::shared_ptr<Loading> LoadAsync(std::string name);
    // At once: removes everything that is not kept, then makes the scene. A bad file is logged with its mistakes,
    // changes nothing, and returns false.
    static bool Load(const std::string& name);
    // Beside the present scene, whose name stays the active one; gone with it at the next Load. False as above.
    static bool LoadBeside(const std::string& name);
    static Signal<const std::string&>& Changed();  // after the new scene's objects were made

    static void Step();                      // once a frame
    static void WatchFiles(bool on = true);  // for who lays out screens: a saved file shows at once

    // Loads a scene beside the present one and lists its mistakes, missing assets and terms included.
    static std::vector<std::string> Check(const std::string& name);
    static std::vector<std::string> CheckTemplate(const std::string& name);
    static std::vector<std::string> TemplateNames();
    static std::vector<std::string> CheckStyles();
};

// An object from data/templates/NAME.json, or with a look of data/styles.json. Throws SceneError. Named X(Clone).
SceneObject* Instantiate(std::string_view name, SceneObject* parent = nullptr);
// Another object from the part of a file that made the original, as it stands there; for objects made by code,
// and for changes made since, write a template. Switched on. Named X(Clone).
SceneObject* Instantiate(const SceneObject& original, SceneObject* parent = nullptr);
template <class T>
requires std::is_base_of_v<Component, T> T* Instantiate(const T& original, SceneObject* parent = nullptr) {
    return Instantiate(original.Owner(), parent)->template Get<T>();
}

}  // namespace engine
