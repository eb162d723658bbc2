/*
 * Keeps the tree of scene objects and tells components when their effective state changes.
 * Switching, reparenting and attaching all end in Wake or Sleep, which compare the wanted state
 * with the component's created and running flags and so call each hook only on a real change.
 * Since hooks may alter the tree while it is being walked, the walks use copies or indices and
 * check the state again before each step.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>

#include "engine/scene/World.h"

namespace engine {

static int lastId = 0;

SceneObject::SceneObject() : id(++lastId) {}
SceneObject::~SceneObject() = default;

// The object is adopted as a root first because SetParent expects a parentless object to be with
// the World, from which it drops it. The local pose is left as it is, so it counts relative to the
// parent.
SceneObject* SceneObject::Create(std::string name, SceneObject* parent) {
    auto* object = new SceneObject;  // the World owns it from here on
    object->name = std::move(name);
    World::Get().Adopt(*object);
    if (parent) object->SetParent(parent, false);
    return object;
}

bool SceneObject::ActiveInHierarchy() const {
    for (auto* o = this; o; o = o->parent)
        if (!o->active || o->destroyed) return false;
    return true;
}

void SceneObject::SetActive(bool value) {
    if (active == value) return;
    // Below an inactive ancestor only the flag changes; the hooks run once that ancestor is
    // switched on and its ActivationChanged comes down here.
    const bool above = !parent || parent->ActiveInHierarchy();
    active = value;
    if (above) ActivationChanged(true);
    if (parent) parent->TellChildrenChanged();
}

void SceneObject::TellChildrenChanged() {
    // Goes by index because a hook may add a component, and the growing vector would invalidate
    // iterators.
    for (size_t i = 0; i < components.size(); i++) components[i]->OnChildrenChanged();
}

// Tells the components of this branch what became of them. Hooks may add, remove and switch objects, so every
// step asks the present state again.
void SceneObject::ActivationChanged(bool activeAbove) {
    const bool now = activeAbove && active && !destroyed;
    // A component that a hook adds is absent from this list, but Attach wakes it itself.
    std::vector<Component*> present;
    for (auto& c : components) present.push_back(c.get());
    for (Component* component : present) {
        if (now && ActiveInHierarchy())
            Wake(*component);
        else
            Sleep(*component);
    }
    const auto snapshot = children;
    // A child that a hook moved elsewhere is skipped, as SetParent has already told it of any
    // change.
    for (SceneObject* child : snapshot)
        if (!child->destroyed && child->parent == this) child->ActivationChanged(now && ActiveInHierarchy());
}

void SceneObject::Wake(Component& component) {
    if (component.destroyed) return;
    if (!component.created) {
        // Set before the hook runs, so that a nested Wake cannot create the component twice. A
        // disabled component is created too, but gets OnEnabled only after SetEnabled(true).
        component.created = true;
        Guarded(name, [&] { component.OnCreated(); });
    }
    // Asked after OnCreated, which may have disabled the component or switched its object off.
    if (component.running || !component.IsActiveAndEnabled()) return;
    component.running = true;
    Guarded(name, [&] { component.OnEnabled(); });
}

void SceneObject::Sleep(Component& component) {
    // OnDisabled answers an earlier OnEnabled; a component that was never told it is enabled hears
    // nothing.
    if (!component.running) return;
    component.running = false;
    Guarded(name, [&] { component.OnDisabled(); });
}

void SceneObject::SetLayer(int value, bool withChildren) {
    layer = value;
    // The inner call takes the default withChildren = true, so the whole branch gets the layer.
    if (withChildren)
        for (auto* child : children) child->SetLayer(value);
}

bool SceneObject::IsKept() const {
    const SceneObject* root = this;
    while (root->parent) root = root->parent;
    return root->kept;
}

bool SceneObject::IsDescendantOf(const SceneObject& ancestor) const {
    for (auto* o = parent; o; o = o->parent)
        if (o == &ancestor) return true;
    return false;
}

void SceneObject::SetParent(SceneObject* newParent, bool keepWorldPose) {
    if (newParent == parent || destroyed) return;
    if (newParent && (newParent == this || newParent->IsDescendantOf(*this)))
        throw std::invalid_argument("an object cannot stand below itself: " + name);
    const bool wasActive = ActiveInHierarchy();
    // The world pose depends on the parent chain, so it must be read before the object is
    // unlinked.
    const glm::vec3 position = transform.Position(), scale = transform.LossyScale();
    const glm::quat rotation = transform.Rotation();

    SceneObject* const oldParent = parent;
    if (parent)
        std::erase(parent->children, this);
    else
        World::Get().Drop(*this);
    parent = newParent;
    if (parent)
        parent->children.push_back(this);
    else
        World::Get().Adopt(*this);

    // Needed even when the pose is kept: the setters below return early if a local value comes out
    // unchanged, and the cached matrix would still be that of the old parent.
    transform.Changed();
    if (keepWorldPose) {
        transform.SetRotation(rotation);
        transform.SetPosition(position);
        const glm::vec3 above = parent ? parent->transform.LossyScale() : glm::vec3(1);
        glm::vec3 local;
        // A world scale of 6 below a parent scale of 2 gives a local 3; a parent axis of 0 gives 0
        // instead of a division by zero.
        for (int i = 0; i < 3; i++) local[i] = above[i] == 0 ? 0 : scale[i] / above[i];
        transform.SetLocalScale(local);
    }
    for (size_t i = 0; i < components.size(); i++) components[i]->OnParentChanged();
    if (oldParent) oldParent->TellChildrenChanged();
    if (parent) parent->TellChildrenChanged();
    // Runs the hooks only if the move changed the effective state: an object that is itself
    // switched off was inactive before and stays so.
    if (wasActive != ActiveInHierarchy()) ActivationChanged(!parent || parent->ActiveInHierarchy());
}

void SceneObject::SetSiblingIndex(size_t index) {
    if (!parent || destroyed) return;
    auto& siblings = parent->children;
    std::erase(siblings, this);
    // The index counts without the object itself: in A, B, C, moving A to 1 gives B, A, C. Larger
    // values are cut to the end, which SetAsLastSibling relies on.
    siblings.insert(siblings.begin() + std::min(index, siblings.size()), this);
    parent->TellChildrenChanged();
}

SceneObject* SceneObject::Child(std::string_view path) const {
    const size_t slash = path.find('/');
    const auto first = path.substr(0, slash);
    for (auto* child : children) {
        if (child->name != first) continue;
        if (slash == path.npos) return child;
        // Siblings may share a name: if the first "Panel" has no "Title", the search for
        // "Panel/Title" goes on with the next "Panel".
        if (auto* found = child->Child(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

Component* SceneObject::Attach(std::unique_ptr<Component> component, const ComponentType* type) {
    Component* added = component.get();
    added->owner = this;
    added->type = type;
    components.push_back(std::move(component));
    added->OnAttached();
    // On an active object OnCreated and OnEnabled therefore run before Attach returns.
    if (ActiveInHierarchy()) Wake(*added);
    return added;
}

void SceneObject::Send(std::string_view message, const std::any& argument) {
    // Refs, because a handler may destroy a component that is still to come; it then reads as none
    // and is skipped.
    std::vector<Ref<Component>> snapshot;
    for (auto& c : components) snapshot.emplace_back(c.get());
    for (auto& c : snapshot)
        if (c) Guarded(message, [&] { c->Receive(message, argument); });
}

void SceneObject::SendUpwards(std::string_view message, const std::any& argument) {
    for (Ref<SceneObject> o = this; o; o = o->parent) o->Send(message, argument);
}

Transform& Component::GetTransform() const { return owner->transform; }

void Component::SetEnabled(bool value) {
    if (enabled == value) return;
    // Must be set before Wake, which checks it. While the object is inactive, the flag alone
    // records the wish.
    enabled = value;
    if (!owner || !owner->ActiveInHierarchy()) return;
    if (value)
        owner->Wake(*this);
    else
        owner->Sleep(*this);
}

bool Component::IsActiveAndEnabled() const { return enabled && !destroyed && owner && owner->ActiveInHierarchy(); }

bool Component::Receive(std::string_view message, const std::any& argument) {
    if (!type) return false;
    const auto handler = type->calls.find(message);
    if (handler == type->calls.end()) return false;
    handler->second(*this, argument);
    return true;
}

}  // namespace engine
