/*
 * Collects the visible renderers of the scene, sorts them and has them draw back to front.
 * DrawWorld walks the tree once through Gatherer, which makes an entry for each renderer that
 * passes its checks, then sets the view and calls Draw in sorted order. The quad and plane
 * renderers build a model matrix and pass it to their materials, which choose the blending;
 * sprites go straight to Graphics.
 */
#include "engine/render/Renderer.h"

#include <algorithm>

#include "engine/scene/World.h"

namespace engine {

// The pointer leads into this material, so writing through it changes the picture for all
// renderers that share the material.
TexturePtr* Material::FindTexture(std::string_view property) {
    if (property == "_BaseMap" || property == "_MainTex") return &texture;
    return property == "_Mask" ? &mask : nullptr;
}

glm::vec2* Material::FindOffset(std::string_view property) {
    if (property == "_BaseMap" || property == "_MainTex") return &textureOffset;
    return property == "_Mask" ? &maskOffset : nullptr;
}

void Material::Draw(const glm::mat4& model) const {
    auto& graphics = Graphics::Get();
    const Texture& picture = texture ? *texture : *Texture::White();
    const Rect uv{textureOffset.x, textureOffset.y, textureScale.x, textureScale.y};
    switch (kind) {
        case MaterialKind::Opaque:
            // Opaque ignores the colour's alpha.
            return graphics.Quad(picture, model, uv, color.WithAlpha(1));
        case MaterialKind::Alpha:
            return graphics.Quad(picture, model, uv, color);
        case MaterialKind::Additive:
            return graphics.Quad(picture, model, uv, color, Blend::Add);
        case MaterialKind::Foil:
            return graphics.Foil(mask ? *mask : *Texture::White(), picture, model,
                                 {maskOffset.x, maskOffset.y, maskScale.x, maskScale.y}, uv, color);
    }
}

// No slot is ever null, which the drawing code relies on. The reference points into the vector, so
// a later call that adds materials can invalidate it.
const MaterialPtr& Renderer::SharedMaterial(size_t index) {
    while (materials.size() <= index) materials.push_back(std::make_shared<Material>());
    return materials[index];
}

Material& Renderer::OwnMaterial(size_t index) {
    SharedMaterial(index);
    // Any other holder of the pointer counts as a sharer, even one that is not a renderer.
    if (materials[index].use_count() > 1) materials[index] = std::make_shared<Material>(*materials[index]);
    return *materials[index];
}

void Renderer::SetSharedMaterial(MaterialPtr material, size_t index) {
    SharedMaterial(index);
    // Null leaves the present material in place.
    if (material) materials[index] = std::move(material);
}

void QuadRenderer::Draw(const Camera&) {
    glm::mat4 model = GetTransform().LocalToWorld();
    model[0] *= size.x;
    model[1] *= size.y;
    // A renderer without materials still draws: SharedMaterial makes a default one on the first
    // pass.
    for (size_t i = 0; i < std::max<size_t>(1, MaterialCount()); ++i) SharedMaterial(i)->Draw(model);
}

void PlaneRenderer::Draw(const Camera&) {
    const glm::mat4& at = GetTransform().LocalToWorld();
    // The quad's x runs along the object's -x and its y along -z, so size.y measures depth.
    const glm::mat4 model(-at[0] * size.x, -at[2] * size.y, at[1], at[3]);
    for (size_t i = 0; i < std::max<size_t>(1, MaterialCount()); ++i) SharedMaterial(i)->Draw(model);
}

glm::vec2 SpriteRenderer::Size() const {
    // Unless both sides are set, the pixels decide: 250 x 350 gives 2.5 x 3.5 units.
    if (size.x > 0 && size.y > 0) return size;
    return sprite ? glm::vec2(sprite->Width(), sprite->Height()) / 100.f : glm::vec2(0);
}

void SpriteRenderer::Draw(const Camera&) {
    if (!sprite) return;
    glm::mat4 model = GetTransform().LocalToWorld();
    const glm::vec2 shown = Size();
    model[0] *= shown.x * (flipX ? -1.f : 1.f);
    model[1] *= shown.y * (flipY ? -1.f : 1.f);
    Graphics::Get().Quad(*sprite, model, {0, 0, 1, 1}, color);
}

namespace {

// A renderer's place in the order. Members of one sorting group share order, distance and unit.
struct Entry {
    Renderer* renderer;
    // `unit` keeps the members of a group together when another entry has the same order and
    // distance; `inner` sorts within the group.
    int order, unit, inner;
    float distance;

    bool operator<(const Entry& other) const {
        if (order != other.order) return order < other.order;
        if (distance != other.distance) return distance > other.distance;
        if (unit != other.unit) return unit < other.unit;
        return inner < other.inner;  // then as in the tree: the sort is stable
    }
};

struct Gatherer {
    const Camera& camera;
    glm::vec3 eye = camera.GetTransform().Position();
    glm::vec3 axis = camera.sortAxis == glm::vec3(0) ? camera.GetTransform().Forward() : camera.sortAxis;
    std::vector<Entry> entries;
    int units = 0;

    Entry PlaceOf(SceneObject& object, int order) {
        // Distance is measured along the axis, not straight from the eye, so objects side by side
        // at one depth tie and fall back to `unit`, the order of the walk.
        return {nullptr, order, units++, 0, glm::dot(object.transform.Position() - eye, axis)};
    }

    bool IsSeen(const Renderer& renderer) const {
        if (renderer.bothSides) return true;
        const glm::vec3 front = renderer.Front();
        if (front == glm::vec3(0)) return true;
        const Transform& at = renderer.GetTransform();
        const glm::vec3 normal = at.TransformDirection(front);
        // Orthographic rays all run along the camera's forward direction; with perspective, the
        // direction from the object to the eye decides. Edge-on counts as unseen.
        return camera.orthographic ? glm::dot(normal, camera.GetTransform().Forward()) < 0
                                   : glm::dot(normal, eye - at.Position()) > 0;
    }

    void Walk(SceneObject& object, const Entry* group) {
        // An inactive object hides everything below it as well.
        if (!object.ActiveSelf()) return;
        // Lives on this call's stack, which is long enough: the children that get its address are
        // walked before the call returns.
        Entry own{};
        if (auto* found = object.Get<SortingGroup>(); found && found->IsEnabled()) {
            own = PlaceOf(object, found->sortingOrder);
            group = &own;
        }
        // The layer test skips only this object's own renderers; its children are still walked.
        if (camera.layers >> object.Layer() & 1) {
            for (auto& component : object.Components()) {
                auto* renderer = dynamic_cast<Renderer*>(component.get());
                if (!renderer || !renderer->visible || !renderer->IsEnabled() || !IsSeen(*renderer)) continue;
                // Group members copy the group's place, while a renderer outside any group gets a
                // unit of its own.
                Entry entry = group ? *group : PlaceOf(object, renderer->sortingOrder);
                entry.renderer = renderer;
                entry.inner = renderer->sortingOrder;
                entries.push_back(entry);
            }
        }
        for (SceneObject* child : object.Children()) Walk(*child, group);
    }
};

}  // namespace

void DrawWorld(const Camera& camera) {
    Gatherer gatherer{camera};
    World::Get().Visit([&](SceneObject& root) {
        gatherer.Walk(root, nullptr);
        return false;
    });
    std::ranges::stable_sort(gatherer.entries, std::less<>());
    Graphics::Get().SetView(camera.Projection() * camera.View());
    // Entries hold plain pointers, so a Draw must not destroy a renderer that is still to come.
    for (const Entry& entry : gatherer.entries)
        Guarded(entry.renderer->Owner().name, [&] { entry.renderer->Draw(camera); });
}

}  // namespace engine
