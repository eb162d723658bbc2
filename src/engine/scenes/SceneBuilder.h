#pragma once
#include <memory>

#include "engine/scenefile/SceneContext.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenefile/Styles.h"

namespace engine {

struct NodeSource {
    std::shared_ptr<const Json> document;  // keeps `node`
    const Json* node;
    std::shared_ptr<const SceneIds> ids;
    std::string place;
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
