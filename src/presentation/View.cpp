/*
 * Tests in clip space whether a flat quad can be seen, and builds the matrix of such a quad for a
 * lying card.
 */
#include "presentation/View.h"

#include "engine/App.h"

using namespace engine;

bool IsInView(const Camera& camera, const glm::mat4& quad) {
    const glm::vec2 screen = App::Get().ScreenSize();
    const Rect view = camera.clip.value_or(Rect{0, 0, screen.x, screen.y});
    const glm::mat4 toClip = camera.Projection() * camera.View() * quad;
    // Corners beyond each edge are counted separately. Only four beyond the same edge prove the
    // quad invisible; a large quad may have all its corners outside and still cover the view.
    int left = 0, right = 0, above = 0, below = 0, behind = 0;
    for (const glm::vec2 corner : {glm::vec2(-0.5f, -0.5f), {0.5f, -0.5f}, {0.5f, 0.5f}, {-0.5f, 0.5f}}) {
        const glm::vec4 p = toClip * glm::vec4(corner, 0, 1);
        // In window pixels times w, so that points behind the camera need no division.
        const float x = (p.x + p.w) / 2 * screen.x, y = (p.w - p.y) / 2 * screen.y;
        left += x < view.x * p.w;
        right += x > (view.x + view.w) * p.w;
        above += y < view.y * p.w;
        below += y > (view.y + view.h) * p.w;
        behind += p.w <= 0;
    }
    return left < 4 && right < 4 && above < 4 && below < 4 && behind < 4;
}

glm::mat4 LyingQuad(const Transform& transform, glm::vec2 size) {
    const glm::mat4& at = transform.LocalToWorld();
    // The quad's x runs along the object's negative x and its y along negative z, so the corner
    // (0.5, 0.5) lands at (-size.x / 2, 0, -size.y / 2) in the object's space.
    return {-at[0] * size.x, -at[2] * size.y, at[1], at[3]};
}
