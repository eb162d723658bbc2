#pragma once
#include <SDL.h>

#include <cstdint>
#include <vector>

#include "engine/render/Graphics.h"

namespace engine {

// The device's side of Graphics and Texture; of no use to others.
struct Graphics::State {
    // Counts how often the window was opened or closed: what was made before is gone.
    static inline int opening = 0;
    static constexpr size_t MAX_QUADS = 4096;  // a batch: its indices fit 16 bits

    struct Point {
        glm::vec4 position;  // in clip space
        glm::vec2 uv;
        uint8_t color[4];  // premultiplied; alpha 0 adds
    };
    struct Open {  // what is being drawn into
        Texture* target = nullptr;
        glm::mat4 view{1};
        bool pixels = true;
        std::optional<Rect> clip;
    };

    State(int width, int height, const std::string& title, bool headless);
    ~State();

    void Flush();
    void Use(const Texture& drawn, bool repeats);
    void Add(const glm::vec4& position, glm::vec2 uv, const uint8_t (&color)[4]);
    void ApplyTarget();
    void ApplyClip();
    glm::ivec2 TargetSize() const;

    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    bool headless = false;
    int width = 0, height = 0;
    unsigned screen = 0, screenColors = 0;  // headless: the picture in memory

    unsigned program = 0, foil = 0, vertices = 0, indices = 0, array = 0;
    int foilMap = -1;
    unsigned texture = 0;  // of the batch that is being gathered
    std::vector<Point> batch;
    Open open;
    std::vector<Open> outer;
    Counts counts, last;
};

}  // namespace engine
