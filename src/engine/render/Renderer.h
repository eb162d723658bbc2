#pragma once
#include <optional>
#include <string_view>

#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

namespace engine {

enum class MaterialKind { Opaque, Alpha, Additive, Foil };

// How a renderer fills its shape. Its colour goes by the names "_BaseColor", "_Color" and "_TintColor", its
// texture by "_BaseMap" and "_MainTex", the foil's mask by "_Mask".
struct Material {
    MaterialKind kind = MaterialKind::Alpha;
    Color color;
    TexturePtr texture, mask;
    glm::vec2 textureOffset{0}, textureScale{1};
    glm::vec2 maskOffset{0}, maskScale{1};

    bool HasColor(std::string_view property) const {
        return property == "_BaseColor" || property == "_Color" || property == "_TintColor";
    }
};

// A shape of the world that a camera draws: its object's transform, a material, and a place in the order.
class Renderer : public Component {
public:
    Material material;
    int sortingOrder = 0;  // within one camera; equal orders are drawn far to near
    bool visible = true;   // the renderer's own switch, apart from the object's activity

    virtual void Draw() = 0;  // between Graphics::SetView and SetPixels
};

// The unit quad in the object's x-y plane, times `size`.
class QuadRenderer : public Renderer {
public:
    glm::vec2 size{1};
    void Draw() override;
};

// A 10 x 10 plane in the object's x-z plane with its face up, as cards, mats and figures lie on the table.
class PlaneRenderer : public Renderer {
public:
    glm::vec2 size{10};
    void Draw() override;
};

}  // namespace engine
