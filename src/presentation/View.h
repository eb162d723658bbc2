#pragma once
#include "engine/render/Camera.h"

// Whether any part of the flat quad (x and y from -0.5 to 0.5 under the matrix) may lie in what the camera shows.
bool IsInView(const engine::Camera& camera, const glm::mat4& quad);

// The unit quad on a card of the given size that lies face up in its object's x-z plane.
glm::mat4 LyingQuad(const engine::Transform& transform, glm::vec2 size);
