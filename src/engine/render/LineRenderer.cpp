/*
 * Turns the points into a ribbon in two passes: first a pair of edge vertices at each point, then,
 * for each material, one quad between neighbouring pairs. The edges are built once per call and
 * shared by all materials.
 */
#include "engine/render/LineRenderer.h"

namespace engine {

void LineRenderer::Draw(const Camera& camera) {
    if (points.size() < 2) return;
    const glm::vec3 eye = camera.GetTransform().Position(), forward = camera.GetTransform().Forward();
    std::vector<Graphics::Vertex> edges;  // the two sides at each point
    glm::vec3 side(0);
    for (size_t i = 0; i < points.size(); ++i) {
        // Inner points take the direction from the previous to the next point, so both quads that
        // meet there share one edge; the ends use their single neighbour.
        const glm::vec3 along = points[std::min(i + 1, points.size() - 1)] - points[i ? i - 1 : 0];
        const glm::vec3 across = glm::cross(along, camera.orthographic ? forward : points[i] - eye);
        // A near-zero cross product cannot be normalized, so the previous point's side stays in
        // use.
        if (glm::dot(across, across) > 1e-12f) side = glm::normalize(across);  // else the line runs at the eye
        const float way = float(i) / float(points.size() - 1);
        const glm::vec3 half = side * (glm::mix(startWidth, endWidth, way) / 2);
        edges.push_back({points[i] + half, {way, 1}});
        edges.push_back({points[i] - half, {way, 0}});
    }
    for (size_t m = 0; m < std::max<size_t>(1, MaterialCount()); ++m) {
        const Material& material = *SharedMaterial(m);
        const auto dress = [&](Graphics::Vertex vertex) {
            vertex.uv = vertex.uv * material.textureScale + material.textureOffset;
            vertex.tint = material.color;
            return vertex;
        };
        const Texture& picture = material.texture ? *material.texture : *Texture::White();
        // Point k owns edges 2k and 2k + 1. The last two are passed in reverse so that the corners
        // go round the quad.
        for (size_t i = 0; i + 3 < edges.size(); i += 2)
            Graphics::Get().Quad(picture,
                                 {dress(edges[i]), dress(edges[i + 1]), dress(edges[i + 3]), dress(edges[i + 2])},
                                 material.kind == MaterialKind::Additive ? Blend::Add : Blend::Alpha);
    }
}

}  // namespace engine
