#pragma once
#include "engine/render/Renderer.h"

namespace engine {

// A line through points of the world, as a ribbon that faces the camera. Each of its materials draws it once,
// over the one before; a texture runs along it once.
class LineRenderer : public Renderer {
public:
    std::vector<glm::vec3> points;
    float startWidth = 1, endWidth = 1;
    void Draw(const Camera& camera) override;
    static void Describe(Type<LineRenderer>& type);
};

}  // namespace engine
