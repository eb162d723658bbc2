#pragma once
#include <optional>

#include "engine/render/Renderer.h"

namespace engine {

struct Particle {
    glm::vec3 position{0}, velocity{0};  // in the world, or in the object's space for local systems
    Color color;
    float size = 1, angle = 0, spin = 0;  // degrees, degrees a second
    float remaining = 1, lifetime = 1;    // seconds
};

enum class EmitterShape { Point, Sphere, Disc, Box, Cone };

// Emits pictures that always face the camera. Pairs are the least and the greatest of a random choice. Without a
// texture its material shows a soft spot.
class ParticleSystem : public Renderer {
public:
    ParticleSystem();

    float duration = 5;  // of one cycle, in seconds
    bool looping = true, playOnStart = true;
    bool prewarm = false;  // a looping system starts as if one cycle had passed
    bool emission = true;  // the switch of the emission; a playing system without it emits nothing
    float rate = 10;       // particles a second
    int burst = 0;         // particles at the start of each cycle
    int maxParticles = 1000;
    glm::vec2 startLifetime{1, 1}, startSpeed{1, 1}, startSize{1, 1}, startAngle{0, 0}, spin{0, 0};
    Color startColor;
    std::optional<Color> endColor;  // none: the start colour, fading out
    float endSize = 1;              // a factor of the start size
    float gravity = 0;              // units a second squared, down in the world
    EmitterShape shape = EmitterShape::Point;
    glm::vec3 extent{1};   // sphere and disc (around y): x is the radius; box: its size; cone: x is the radius
    float coneAngle = 25;  // half the opening; cones, points and discs emit along the object's y axis
    bool local = false;    // particles move along with the object
    bool scaleWithHierarchy = false;  // speeds, sizes and the shape follow the object's scale

    // On this system and, unless told otherwise, on those below it.
    void Play(bool withChildren = true);
    void Stop(bool withChildren = true);  // what already flies lives on
    void StopAndClear(bool withChildren = true);
    bool IsEmitting() const { return playing && emission; }
    bool IsAlive() const { return playing || !particles.empty(); }

    const std::vector<Particle>& Particles() const { return particles; }

    void OnStart() override;
    void OnFrame(float seconds) override;
    void Draw(const Camera& camera) override;
    static void Describe(Type<ParticleSystem>& type);

private:
    void Step(float seconds);
    void Emit(float age);
    template <class F>
    void Each(bool withChildren, F&& action);

    std::vector<Particle> particles;
    bool playing = false;
    float time = 0, due = 0;  // within the cycle; particles owed by the rate
};

}  // namespace engine
