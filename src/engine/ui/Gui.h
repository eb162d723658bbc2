#pragma once
#include "engine/render/Texture.h"

namespace engine {

// Pictures over all canvases: drawn from OnInterface, once a frame, in window pixels (y down). Fades use it, and what
// must not depend on a canvas.
class Gui {
public:
    static void DrawTexture(const Rect& area, const TexturePtr& texture, const Rect& uv = {0, 0, 1, 1});
    static void BeginGroup(const Rect& area);  // clips, and moves the origin
    static void EndGroup();

    static Color color;  // multiplies everything; white again for each component
    static int depth;    // lower: nearer; 0 again for each component

    // For the frame loop.
    static void Draw();
    static void Reset();
    static void ResetLook();  // before each component's calls
};

}  // namespace engine
