#pragma once
#include <map>
#include <memory>

#include "engine/scenefile/SceneValue.h"
#include "engine/scenefile/Styles.h"

namespace engine {

// The names by which the objects of one file, or of one copy, refer to each other.
struct SceneIds {
    std::map<std::string, Ref<SceneObject>, std::less<>> objects;
    std::shared_ptr<const SceneIds> outer;  // of the file, for a copy
    SceneObject* Find(std::string_view id) const;
};

struct NodeSource {
    std::shared_ptr<const Json> document;  // keeps `node`
    const Json* node;
    std::shared_ptr<const SceneIds> ids;
    std::string place;
};

struct SceneContext {
    std::string file;
    SceneObject* here = nullptr;
    std::vector<SceneObject*> roots;
    std::shared_ptr<SceneIds> ids = std::make_shared<SceneIds>();
    std::vector<std::string> mistakes, complaints;
};

// Makes objects from nodes of scene files in two steps: first all objects and components, then their fields, so that
// every reference finds its object. Nothing is active before Activate.
class SceneBuilder {
public:
    explicit SceneBuilder(std::string file) { context.file = std::move(file); }
    ~SceneBuilder();  // destroys what was not activated
    SceneBuilder(const SceneBuilder&) = delete;
    SceneBuilder& operator=(const SceneBuilder&) = delete;

    // `node` is expanded. The ids of what it was copied from stay known to it.
    SceneObject* Add(std::shared_ptr<const Json> document, const Json& node, SceneObject* parent,
                     std::shared_ptr<const SceneIds> outer = nullptr);
    void Fill();
    void Activate();

    const std::vector<std::string>& Mistakes() const { return context.mistakes; }
    const std::vector<std::string>& Complaints() const { return context.complaints; }
    void ThrowMistakes() const;

private:
    struct Made {
        SceneObject* object;
        const Json* node;
        std::string place;
        std::vector<std::pair<Component*, const Json*>> components;
    };
    SceneObject* Make(const Json& node, SceneObject* parent, const std::string& above);
    void Place(const Made& made);
    void FillComponent(const Made& made, Component& component, const Json& fields);
    void Shorthand(const Made& made, const std::string& key, const Json& value);
    template <class F>
    void Try(const std::string& place, F&& action);

    SceneContext context;
    std::shared_ptr<const Json> document;
    std::vector<Made> all;
    std::vector<std::pair<Ref<SceneObject>, bool>> roots;  // and whether it shall be active
};

}  // namespace engine
