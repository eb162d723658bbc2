/*
 * Runs the life of the scene: Frame starts new components, steps the running ones and then
 * collects what was doomed, while DestroyNow takes an object or component apart. Hooks may create
 * and destroy as they like, so walks go over copies of the lists, and the steps of a frame check
 * each component again before calling it. What is destroyed moves to `dead`, which is emptied by
 * Collect and Reset, so raw pointers taken during a frame stay readable until then.
 */
#include "engine/scene/World.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace engine {

void Guarded(std::string_view place, const std::function<void()>& action) {
    try {
        action();
    } catch (const std::exception& error) {
        Log::Error("{}: {}", place, error.what());
    }
}

World& World::Get() {
    static World world;
    return world;
}

void World::Adopt(SceneObject& root) { roots.push_back(&root); }
void World::Drop(SceneObject& object) { std::erase(roots, &object); }

void World::Visit(const std::function<bool(SceneObject&)>& visitor) const {
    // Copied, as the visitor may add or drop roots. New ones are not visited, and those destroyed
    // meanwhile are passed over by their flag.
    const auto snapshot = roots;
    for (bool kept : {true, false})
        for (SceneObject* root : snapshot)
            if (root->kept == kept && !root->destroyed)
                root->Visit([&](const SceneObject& o) { return visitor(const_cast<SceneObject&>(o)); });
}

SceneObject* World::Find(std::string_view name) const {
    SceneObject* found = nullptr;
    Visit([&](SceneObject& o) {
        // Visit goes on to the other roots after a match, so this check keeps the first one from
        // being replaced.
        if (found || !o.ActiveSelf()) return false;
        if (o.name == name) found = &o;
        return !found;
    });
    return found;
}

std::vector<Component*> World::Running() const {
    std::vector<Component*> running;
    Visit([&](SceneObject& o) {
        if (!o.active) return false;
        for (auto& c : o.components)
            if (c->running) running.push_back(c.get());
        return true;
    });
    return running;
}

// Whatever a hook destroys stays in memory until the frame ends, so the walk may go on over it.
template <class F>
void World::Each(F&& hook) {
    // A component that woke during this frame has not had OnStart yet, so it is left out until the
    // next Frame has started it.
    for (Component* c : Running())
        if (c->running && c->started) Guarded(c->owner->name, [&] { hook(*c); });
}

void World::Frame(float seconds) {
    for (Component* c : Running()) {
        if (!c->running || c->started) continue;
        // Set before the hook, so that an OnStart that throws is not tried again in the next
        // frame.
        c->started = true;
        Guarded(c->owner->name, [&] { c->OnStart(); });
    }
    fixedTime = std::min(fixedTime + seconds, 10 * FIXED_STEP);  // a long hitch is not caught up with
    // What is left over counts for the next frame: from zero, 0.05 seconds give two steps and
    // leave about 0.01.
    for (; fixedTime >= FIXED_STEP; fixedTime -= FIXED_STEP) Each([](Component& c) { c.OnFixedStep(FIXED_STEP); });
    Each([&](Component& c) { c.OnFrame(seconds); });
    Each([&](Component& c) { c.OnLateFrame(seconds); });
    Collect(seconds);
}

void World::Interface() {
    Each([this](Component& c) {
        if (beforeEachInterface) beforeEachInterface();
        c.OnInterface();
    });
}

void World::Keep(SceneObject& object) {
    // Visit looks at `kept` on roots only, so the object has to become one.
    object.SetParent(nullptr);
    object.kept = true;
}

void World::Destroy(SceneObject* object, float afterSeconds) {
    if (object) doomed.push_back({object, afterSeconds});
}

void World::Destroy(Component* component) {
    if (component) doomed.push_back({component, 0});
}

void World::DestroyNow(Component* component) {
    if (!component || component->destroyed) return;
    SceneObject& owner = *component->owner;
    owner.Sleep(*component);
    if (component->destroyed) return;  // its own hook did it
    component->destroyed = true;
    // Taken off its object first, as the hook may destroy that as well.
    auto held = std::ranges::find(owner.components, component, &std::unique_ptr<Component>::get);
    // Moved rather than deleted, as the hook below and callers up the stack still use the
    // component. It is looked up only after Sleep, whose hook may have changed the list.
    dead.push_back(std::move(*held));
    owner.components.erase(held);
    if (component->created) Guarded(owner.name, [&] { component->OnDestroyed(); });
    component->EndLife();
}

void World::DestroyNow(SceneObject* object) {
    if (!object || object->destroyed) return;
    // Set first, so that a hook that destroys this object again returns at once.
    object->destroyed = true;
    // Taken out of the tree first, as a hook may destroy the parent as well.
    if (object->parent)
        std::erase(object->parent->children, object);
    else
        Drop(*object);
    object->ActivationChanged(false);
    while (!object->children.empty()) DestroyNow(object->children.back());
    while (!object->components.empty()) DestroyNow(object->components.back().get());
    if (object->parent) object->parent->TellChildrenChanged();
    object->parent = nullptr;
    object->EndLife();
    dead.emplace_back(object);
}

void World::Collect(float seconds) {
    // Due entries leave `doomed` before any hook runs, because a hook may call Destroy and add to
    // it; such additions wait for the next frame. They are held as Refs, since destroying one may
    // end another.
    std::vector<Ref<Object>> due;
    std::erase_if(doomed, [&](Doomed& entry) {
        // The current frame counts as well: with frames of 0.02, a delay of 0.05 runs out at the
        // third Collect and a delay of 0 at the first.
        entry.seconds -= seconds;
        if (entry.seconds > 0) return false;
        due.push_back(entry.object);
        return true;
    });
    for (auto& entry : due) {
        if (auto* object = dynamic_cast<SceneObject*>(entry.Get()))
            DestroyNow(object);
        else
            DestroyNow(static_cast<Component*>(entry.Get()));
    }
    dead.clear();
}

void World::Quit() {
    for (Component* c : Running()) Guarded(c->owner->name, [&] { c->OnQuit(); });
}

// Goes on until no root is left, so roots that hooks create meanwhile are destroyed too.
void World::Reset() {
    while (!roots.empty()) DestroyNow(roots.back());
    doomed.clear();
    dead.clear();
    fixedTime = 0;
}

}  // namespace engine
