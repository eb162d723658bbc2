/*
 * Simulates particles on the CPU and draws each as a quad turned to the camera. Play starts a
 * cycle, and OnFrame then calls Step, which moves the living particles, removes the dead and emits
 * new ones for the time that passed. World particles are placed for good in Emit, while local ones
 * stay in the object's space until Draw converts them.
 */
#include "engine/render/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Random.h"

namespace engine {
namespace {

float Between(glm::vec2 range) { return range.x == range.y ? range.x : Random::Range(range.x, range.y); }

// An even choice of z gives an even spread over the sphere, because slices of equal height have
// equal surface.
glm::vec3 OnSphere() {
    const float z = Random::Range(-1.f, 1.f), turn = Random::Range(0.f, 6.2831853f), r = std::sqrt(1 - z * z);
    return {r * std::cos(turn), r * std::sin(turn), z};
}

glm::vec3 InDisc() {
    // The square root evens out the density: a quarter of the picks fall within half the radius,
    // which is a quarter of the area.
    const float r = std::sqrt(Random::Value()), turn = Random::Range(0.f, 6.2831853f);
    return {r * std::cos(turn), 0, r * std::sin(turn)};
}

}  // namespace

ParticleSystem::ParticleSystem() { OwnMaterial().kind = MaterialKind::Additive; }

template <class F>
void ParticleSystem::Each(bool withChildren, F&& action) {
    if (!withChildren) return action(*this);
    for (auto* system : Owner().GetInChildren<ParticleSystem>(true)) action(*system);
}

void ParticleSystem::Play(bool withChildren) {
    Each(withChildren, [](ParticleSystem& s) {
        // A system that already plays is not restarted; its cycle and particles go on.
        if (s.playing) return;
        s.playing = true;
        s.time = s.due = 0;
        if (s.emission)
            for (int i = 0; i < s.burst; ++i) s.Emit(0);
        if (!s.prewarm || !s.looping) return;
        constexpr float step = 1 / 30.f;
        // Runs the cycle in small steps, so that particles have moved and aged as in play; 5
        // seconds take about 150 steps.
        for (float passed = 0; passed < s.duration; passed += step) s.Step(step);
    });
}

void ParticleSystem::Stop(bool withChildren) {
    Each(withChildren, [](ParticleSystem& s) { s.playing = false; });
}

void ParticleSystem::StopAndClear(bool withChildren) {
    Each(withChildren, [](ParticleSystem& s) {
        s.playing = false;
        s.particles.clear();
    });
}

void ParticleSystem::OnStart() {
    if (playOnStart) Play(false);
}

void ParticleSystem::OnFrame(float seconds) {
    // After Stop the steps go on until the last particle has died.
    if (IsAlive()) Step(seconds);
}

void ParticleSystem::Step(float seconds) {
    // The old particles move before new ones are emitted, as Emit already moves a new one by its
    // own age.
    for (Particle& p : particles) {
        p.remaining -= seconds;
        p.velocity.y -= gravity * seconds;
        p.position += p.velocity * seconds;
        p.angle += p.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& p) { return p.remaining <= 0; });
    if (!playing) return;

    const float before = time;
    time += seconds;
    // A system that does not loop emits only up to its end: at 4.9 of 5 seconds, a step of 0.25
    // counts as 0.1.
    const float emitting = looping ? seconds : std::clamp(duration - before, 0.f, seconds);
    if (emission) {
        due += rate * emitting;
        // Spreads the particles over the step. With a rate of 10 and 2.5 due, two leave with ages
        // 0.15 and 0.05, and 0.5 stays owed for the next step.
        for (; due >= 1; due -= 1) Emit(rate > 0 ? (due - 1) / rate : 0);
    }
    if (time < duration) return;
    if (!looping) {
        playing = false;
        return;
    }
    // The overshoot is carried into the next cycle, so 5.02 of 5 seconds becomes 0.02. A duration
    // of 0 is kept from fmod, which would give NaN.
    time = duration > 0 ? std::fmod(time, duration) : 0;
    if (emission)
        for (int i = 0; i < burst; ++i) Emit(0);
}

// age: seconds since the particle left, within the current step.
void ParticleSystem::Emit(float age) {
    // At the limit the particle is dropped for good, since Step takes it off `due` all the same.
    if (int(particles.size()) >= maxParticles) return;
    Particle p;
    glm::vec3 direction(0, 1, 0);
    switch (shape) {
        case EmitterShape::Point:
            break;
        case EmitterShape::Sphere:
            direction = OnSphere();
            // The cube root fills the volume evenly: half the picks lie beyond 0.79 of the radius.
            p.position = direction * (extent.x * std::cbrt(Random::Value()));
            break;
        case EmitterShape::Disc:
            p.position = InDisc() * extent.x;
            break;
        case EmitterShape::Box:
            for (int i = 0; i < 3; ++i) p.position[i] = Random::Range(-0.5f, 0.5f) * extent[i];
            break;
        case EmitterShape::Cone: {
            const glm::vec3 spot = InDisc();
            p.position = spot * extent.x;
            // The tilt grows with the distance from the centre: straight up in the middle, the
            // full coneAngle at the rim, about 13 of 25 degrees halfway.
            direction = glm::normalize(spot * std::tan(glm::radians(coneAngle)) + glm::vec3(0, 1, 0));
            break;
        }
    }
    // The lower bound keeps Draw from dividing by a lifetime of 0.
    p.lifetime = std::max(0.001f, Between(startLifetime));
    p.remaining = p.lifetime - age;
    p.velocity = direction * Between(startSpeed);
    p.size = Between(startSize);
    p.angle = Between(startAngle);
    p.spin = Between(spin);
    p.color = startColor;
    if (!local) {
        const Transform& at = GetTransform();
        const float scale = scaleWithHierarchy ? std::abs(at.LossyScale().x) : 1;
        p.position = at.Position() + at.Rotation() * (p.position * scale);
        p.velocity = at.Rotation() * (p.velocity * scale);
        p.size *= scale;
    }
    p.position += p.velocity * age;
    particles.push_back(p);
}

void ParticleSystem::Draw(const Camera& camera) {
    const Material& material = *SharedMaterial();
    const Texture& picture = material.texture ? *material.texture : *Texture::Glow();
    const Blend blend = material.kind == MaterialKind::Additive ? Blend::Add : Blend::Alpha;
    const Transform& at = GetTransform();
    // World particles got their scale in Emit; using it here too would apply it twice.
    const float scale = local && scaleWithHierarchy ? std::abs(at.LossyScale().x) : 1;
    const glm::vec3 right = camera.GetTransform().Right(), up = camera.GetTransform().Up();
    for (const Particle& p : particles) {
        const float age = std::clamp(1 - p.remaining / p.lifetime, 0.f, 1.f);
        Color color = p.color * material.color;
        if (endColor) {
            const Color to = *endColor * material.color;
            color = {glm::mix(color.r, to.r, age), glm::mix(color.g, to.g, age), glm::mix(color.b, to.b, age),
                     glm::mix(color.a, to.a, age)};
        } else {
            // Full alpha for the first three quarters of the life, then a straight fade: 0.4 of it
            // is left at age 0.9.
            color.a *= std::min(1.f, 4 * (1 - age));
        }
        const float size = p.size * scale * glm::mix(1.f, endSize, age), turn = glm::radians(p.angle);
        const glm::vec3 x = (right * std::cos(turn) + up * std::sin(turn)) * size;
        const glm::vec3 y = (up * std::cos(turn) - right * std::sin(turn)) * size;
        const glm::vec3 place = local ? at.Position() + at.Rotation() * (p.position * scale) : p.position;
        const glm::mat4 model(glm::vec4(x, 0), glm::vec4(y, 0), glm::vec4(0), glm::vec4(place, 1));
        Graphics::Get().Quad(picture, model, {0, 0, 1, 1}, color, blend);
    }
}

}  // namespace engine
