#pragma once
#include "engine/render/Renderer.h"
#include "engine/text/TextPicture.h"

namespace engine {

// A text in the world, in its object's x-y plane, read by who looks along the object's forward axis. A font size of 10
// is one world unit an em, and other lengths of the style count likewise: 10 to a unit.
class TextMesh : public Renderer {
public:
    static constexpr float UNITS = 10;  // of the text, a unit of the world

    std::string text;
    TextStyle style;
    Color color;                  // tints the whole, outline included
    glm::vec2 box{0};             // its size in the object's units; 0: unlimited
    glm::vec2 pivot{0.5f, 0.5f};  // the box's point at the object's place, from the bottom left
    glm::vec4 margins{0};         // left, top, right, bottom: space kept free inside the box

    // The layout as the fields stand now. Its positions are in text units from LayoutOrigin, y down.
    const TextLayout& Layout();
    // A point of the layout in the object's own space.
    glm::vec3 LocalPoint(glm::vec2 inLayout);

    Color& MainColor() override { return color; }
    void Draw(const Camera& camera) override;
    glm::vec3 Front() const override { return {0, 0, -1}; }
    static void Describe(Type<TextMesh>& type);

private:
    glm::vec2 Room() const;
    void Refresh();

    struct Shown {
        std::string text;
        TextStyle style;
        glm::vec2 room{0};
        bool operator==(const Shown&) const = default;
    } shown;
    std::shared_ptr<const TextLayout> layout;
    std::shared_ptr<const TextPicture> picture;
    float sharpness = 0;  // pixels a text unit that the picture was drawn for
};

}  // namespace engine
