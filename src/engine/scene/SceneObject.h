#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace engine {

class RectTransform;
struct NodeSource;

// A named node of the scene: a transform, components in attachment order, ordered children. The World owns
// root objects, a parent its children.
class SceneObject final : public Object {
public:
    // Makes an active object at the root of the current scene, or under a parent.
    static SceneObject* Create(std::string name, SceneObject* parent = nullptr);
    ~SceneObject() override;

    std::string name;
    std::string tag;
    Transform transform{*this};

    int Layer() const { return layer; }
    void SetLayer(int value, bool withChildren = true);

    bool ActiveSelf() const { return active; }
    bool ActiveInHierarchy() const;
    void SetActive(bool value);

    SceneObject* Parent() const { return parent; }
    const std::vector<SceneObject*>& Children() const { return children; }
    void SetParent(SceneObject* newParent, bool keepWorldPose = true);
    void SetSiblingIndex(size_t index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(size_t(-1)); }
    bool IsKept() const;
    bool IsDescendantOf(const SceneObject& ancestor) const;

    // A child by name or by a path such as "Panel/Title"; inactive ones included; null when there is none.
    SceneObject* Child(std::string_view path) const;

    template <class T, class... A>
    T* Add(A&&... arguments);
    Component* Attach(std::unique_ptr<Component> component, const ComponentType* type);

    template <class T>
    T* Get() const {
        for (auto& c : components)
            if (auto* found = dynamic_cast<T*>(c.get())) return found;
        return nullptr;
    }
    template <class T>
    T* GetOrAdd() {
        T* found = Get<T>();
        return found ? found : Add<T>();
    }
    template <class T>
    std::vector<T*> GetAll() const {
        std::vector<T*> found;
        for (auto& c : components)
            if (auto* match = dynamic_cast<T*>(c.get())) found.push_back(match);
        return found;
    }
    template <class T>
    T* GetInParents(bool withInactive = false) const {
        for (auto* o = this; o; o = o->parent)
            if (T* found = withInactive || o->ActiveInHierarchy() ? o->Get<T>() : nullptr) return found;
        return nullptr;
    }
    // This object and its descendants, depth first.
    template <class T>
    std::vector<T*> GetInChildren(bool withInactive = false) const {
        std::vector<T*> found;
        Visit([&](const SceneObject& o) {
            if (!withInactive && !o.ActiveInHierarchy()) return false;
            for (T* match : o.GetAll<T>()) found.push_back(match);
            return true;
        });
        return found;
    }
    // Calls visitor(object) for this object and its descendants; a visitor that returns false skips the rest
    // of that branch.
    template <class F>
    void Visit(F&& visitor) const {
        if (!visitor(*this)) return;
        for (auto* child : children) child->Visit(visitor);
    }

    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }

    // Sends a message by name to every component that answers it. No receiver is no error.
    void Send(std::string_view message, const std::any& argument = {});
    void SendUpwards(std::string_view message, const std::any& argument = {});

    bool IsDestroyed() const { return destroyed; }
    int Id() const { return id; }

    // The interface rectangle on this object, or null. Set by RectTransform itself.
    RectTransform* rect = nullptr;
    // The part of a scene file that this object was made from; copies are made from it, too.
    std::shared_ptr<const NodeSource> source;

private:
    friend class World;
    friend class Component;
    SceneObject();
    void ActivationChanged(bool activeAbove);
    void Wake(Component& component);
    void Sleep(Component& component);
    void TellChildrenChanged();

    std::vector<std::unique_ptr<Component>> components;
    std::vector<SceneObject*> children;
    SceneObject* parent = nullptr;
    int layer = 0;
    int id;
    bool active = true;
    bool kept = false;
    bool destroyed = false;
};

template <class T>
T* Component::Get() const {
    return owner->Get<T>();
}

}  // namespace engine

#include "engine/scene/ComponentType.h"  // Add needs it
