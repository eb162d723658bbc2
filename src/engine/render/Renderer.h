#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"

namespace engine {

enum class MaterialKind { Opaque, Alpha, Additive, Foil };

// How a renderer fills its shape. Its texture goes by the names "_BaseMap" and "_MainTex", the foil's mask by "_Mask".
struct Material {
    std::string name;
    MaterialKind kind = MaterialKind::Alpha;
    Color color;
    TexturePtr texture, mask;  // none: plain white
    glm::vec2 textureOffset{0}, textureScale{1};
    glm::vec2 maskOffset{0}, maskScale{1};

    // What goes by that name; null when nothing does.
    TexturePtr* FindTexture(std::string_view property);
    glm::vec2* FindOffset(std::string_view property);

    // The unit quad under a model matrix, filled with this material.
    void Draw(const glm::mat4& model) const;
};
using MaterialPtr = std::shared_ptr<Material>;

// A shape of the world that a camera draws: its object's transform, materials, and a place in the order.
class Renderer : public Component {
public:
    int sortingOrder = 0;    // within one camera; equal orders are drawn far to near
    bool visible = true;     // the renderer's own switch, apart from the object's activity
    bool bothSides = false;  // else it is not drawn when seen from behind

    // Several renderers may share a material. OwnMaterial copies a shared one first, so that a change shows on
    // this renderer alone. Both make materials up to the index.
    Material& OwnMaterial(size_t index = 0);
    const MaterialPtr& SharedMaterial(size_t index = 0);
    void SetSharedMaterial(MaterialPtr material, size_t index = 0);
    size_t MaterialCount() const { return materials.size(); }
    // What fades and colour changes of the whole renderer work on.
    virtual Color& MainColor() { return OwnMaterial().color; }

    virtual void Draw(const Camera& camera) = 0;  // the camera's space is set
    // The direction in the object's own space from which it is seen; 0: from everywhere.
    virtual glm::vec3 Front() const { return {0, 0, 0}; }

private:
    std::vector<MaterialPtr> materials;
};

// The renderers of this object and below are drawn together, at this object's place in the order: by their own
// sortingOrder, then as they stand in the tree. A card and what lies on it need that, as there is no depth buffer.
// A group within another stands for itself, such as a line that starts at a card and runs over all others.
class SortingGroup : public Component {
public:
    int sortingOrder = 0;
    static void Describe(Type<SortingGroup>& type);
};

// The unit quad in the object's x-y plane, times `size`, seen by who looks along the object's forward axis.
class QuadRenderer : public Renderer {
public:
    glm::vec2 size{1};
    void Draw(const Camera& camera) override;
    glm::vec3 Front() const override { return {0, 0, -1}; }
    static void Describe(Type<QuadRenderer>& type);
};

// A 10 x 10 plane in the object's x-z plane with its face up, as cards, mats and figures lie on the table. The
// picture's top lies towards -z, its left towards +x.
class PlaneRenderer : public Renderer {
public:
    glm::vec2 size{10};
    void Draw(const Camera& camera) override;
    glm::vec3 Front() const override { return {0, 1, 0}; }
    static void Describe(Type<PlaneRenderer>& type);
};

// A picture in the object's x-y plane at 100 pixels a unit, or at the size that is set.
class SpriteRenderer : public Renderer {
public:
    TexturePtr sprite;  // none: nothing is drawn
    Color color;
    bool flipX = false, flipY = false;
    void SetSize(glm::vec2 value) { size = value; }
    glm::vec2 Size() const;
    Color& MainColor() override { return color; }
    void Draw(const Camera& camera) override;
    glm::vec3 Front() const override { return {0, 0, -1}; }
    static void Describe(Type<SpriteRenderer>& type);

private:
    glm::vec2 size{0};
};

// Draws every active renderer on the camera's layers, in order.
void DrawWorld(const Camera& camera);

// Makes the components of this folder, TextMesh and Collider known to scene files.
void RegisterRenderers();

}  // namespace engine
