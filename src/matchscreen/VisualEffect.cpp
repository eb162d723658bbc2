#include "matchscreen/VisualEffect.h"

#include <cmath>
#include <numbers>

#include "core/CachedResources.h"
#include "engine/base/Clock.h"
#include "engine/scene/World.h"

using namespace engine;
using Motion = EffectLayer::Motion;

namespace {

constexpr int ABOVE_CARDS = 60;
constexpr float TURN = 2 * std::numbers::pi_v<float>;
constexpr glm::vec2 CARD{1.5f, 2.1f};  // half of what an effect covers of it
constexpr glm::vec3 SKY{1.5f, 4, -4};  // from where things fall
constexpr int FILM_SIDE = 4, BENDS = 7;

// Always the same chance for a particle and a purpose.
float Chance(int particle, int purpose) {
    const float value = std::sin(float(particle) * 12.9898f + float(purpose) * 78.233f) * 43758.5453f;
    return value - std::floor(value);
}

float EaseOut(float t) { return 1 - (1 - t) * (1 - t) * (1 - t); }
float Wave(float t) { return std::sin(t * TURN / 2); }  // up and down again

}  // namespace

void VisualEffect::Play(const EffectLook& look, SceneObject* on) {
    SceneObject* object = SceneObject::Create("Effect", on);
    object->Add<SortingGroup>()->sortingOrder = ABOVE_CARDS;
    auto* effect = object->Add<VisualEffect>(look);
    if (on) return;
    using Place = EffectLook::Place;
    const bool isWholeBoard = look.place == Place::Board;
    effect->spread = isWholeBoard ? glm::vec2(7, 6.5f) : glm::vec2(7, 0.8f);
    object->transform.SetPosition({-0.5f, 0.1f, isWholeBoard ? 0.6f : look.place == Place::PlayerRow ? 5.8f : -4.8f});
}

VisualEffect::VisualEffect(const EffectLook& look) : look(look) {
    for (size_t i = 0; i < pictures.size(); ++i) {
        const EffectLayer& layer = look.layers[i];
        if (layer.picture.empty()) continue;
        pictures[i] = CachedResources::Load<Texture>((layer.motion == Motion::Film ? "vfx/films/" : "vfx/sprites/") +
                                                     std::string(layer.picture));
        if (!pictures[i]) pictures[i] = Texture::Glow();
    }
}

// A fast attack must not hurry it.
void VisualEffect::OnFrame(float) {
    age += Clock::UnscaledDeltaTime() / look.seconds;
    if (age >= 1) World::Get().Destroy(&Owner());
}

void VisualEffect::Draw(const Camera& camera) {
    for (size_t i = 0; i < pictures.size(); ++i) {
        const EffectLayer& layer = look.layers[i];
        const float time = (age - layer.start) / (layer.end - layer.start);
        if (pictures[i] && time >= 0 && time < 1) DrawLayer(layer, *pictures[i], time, camera);
    }
}

void VisualEffect::DrawLayer(const EffectLayer& layer, const Texture& picture, float time, const Camera& camera) {
    const glm::vec3 right = camera.GetTransform().Right(), up = camera.GetTransform().Up();
    const glm::vec3 middle = GetTransform().Position();
    const auto draw = [&](const glm::vec3& at, glm::vec2 size, float angle, float alpha,
                          const Rect& part = {0, 0, 1, 1}) {
        const glm::vec3 x = right * std::cos(angle) + up * std::sin(angle),
                        y = up * std::cos(angle) - right * std::sin(angle);
        const glm::mat4 model(glm::vec4(x * size.x, 0), glm::vec4(y * size.y, 0), glm::vec4(0), glm::vec4(at, 1));
        Graphics::Get().Quad(picture, model, part, layer.color.WithAlpha(layer.color.a * alpha),
                             layer.motion == Motion::Film ? Blend::Alpha : Blend::Add);
    };
    // A strip of the picture between two points.
    const auto drawBetween = [&](const glm::vec3& from, const glm::vec3& to, float width, float alpha) {
        const glm::vec2 way{glm::dot(to - from, right), glm::dot(to - from, up)};
        draw((from + to) / 2.f, {width, glm::length(way) * 1.15f}, std::atan2(-way.x, way.y), alpha);
    };
    for (int i = 0; i < layer.count; ++i) {
        const float a = Chance(i, 1), b = Chance(i, 2), c = Chance(i, 3);
        const glm::vec3 place = middle + glm::vec3((a * 2 - 1) * spread.x, 0, (b * 2 - 1) * spread.y);
        const glm::vec3 onCard = place + glm::vec3((c * 2 - 1) * CARD.x, 0, (Chance(i, 4) * 2 - 1) * CARD.y);
        switch (layer.motion) {
            case Motion::Bloom:
                draw(place, glm::vec2(layer.size * (0.35f + 0.65f * EaseOut(time))),
                     (c - 0.5f) * 0.6f + float(i) + time * 0.4f, std::min(1.f, 6 * time) * (1 - time * time));
                break;
            case Motion::Burst: {
                const float angle = a * TURN;
                const float way = (0.6f + 2.6f * b) * EaseOut(time);
                draw(place + (right * std::cos(angle) + up * std::sin(angle)) * way,
                     glm::vec2(layer.size * (1 - time / 2)), angle - TURN / 4, 1 - time);
                break;
            }
            case Motion::Rise: {
                const float phase = std::fmod(time * 1.5f + a, 1.f);
                draw(onCard + up * (phase * 3 - 1), glm::vec2(layer.size), (b - 0.5f) * 0.8f,
                     Wave(phase) * std::min(1.f, 4 * Wave(time)));
                break;
            }
            case Motion::Fall: {
                constexpr float FLIGHT = 0.45f;
                const float phase = (time - c * (1 - FLIGHT) * float(layer.count > 1)) / (layer.count > 1 ? FLIGHT : 1);
                if (phase <= 0 || phase >= 1) break;
                const glm::vec2 course{glm::dot(-SKY, right), glm::dot(-SKY, up)};
                draw(onCard * 0.5f + place * 0.5f + SKY * (1 - phase * phase), glm::vec2(layer.size),
                     std::atan2(course.x, -course.y), std::min(1.f, 4 * phase));
                break;
            }
            case Motion::Orbit: {
                const float angle = (float(i) / float(layer.count) + time * 1.2f) * TURN;
                draw(middle + right * (std::cos(angle) * 2) + up * (std::sin(angle) * 2.4f), glm::vec2(layer.size), 0,
                     std::min(1.f, 4 * Wave(time)));
                break;
            }
            case Motion::Beam:
                drawBetween(place + up * 12.f, place - up * 0.5f, layer.size * (0.4f + 0.6f * Wave(time)), Wave(time));
                break;
            case Motion::Lightning: {
                const int stroke = int(time * 9 + a * 3);  // each flash takes another way
                if (Chance(i, stroke + 10) < 0.35f) break;
                glm::vec3 from = place + up * 12.f + right * ((b - 0.5f) * 5);
                for (int bend = 1; bend <= BENDS; ++bend) {
                    const float way = float(bend) / BENDS;
                    const glm::vec3 to =
                        glm::mix(place + up * 12.f, place, way) +
                        right * (bend < BENDS ? (Chance(i * BENDS + bend, stroke) - 0.5f) * 2.6f : 0.f);
                    drawBetween(from, to, layer.size, 1);
                    from = to;
                }
                break;
            }
            case Motion::Film: {
                const int moment = int(std::clamp(time * 1.3f - a * 0.3f * float(layer.count > 1), 0.f, 0.999f) *
                                       FILM_SIDE * FILM_SIDE);
                constexpr float PART = 1.f / FILM_SIDE;
                draw(place, glm::vec2(layer.size), 0, 1,
                     {float(moment % FILM_SIDE) * PART, 1 - float(moment / FILM_SIDE + 1) * PART, PART, PART});
                break;
            }
        }
    }
}
