#include "engine/render/LineRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scenefile/SceneValue.h"

// What scene files may say of the components that draw.
namespace engine {

static std::vector<std::string_view> NamesOf(MaterialKind) { return {"opaque", "alpha", "additive", "foil"}; }
static std::vector<std::string_view> NamesOf(EmitterShape) { return {"point", "sphere", "disc", "box", "cone"}; }

void Camera::Describe(Type<Camera>& type) {
    type.Field("orthographic", &Camera::orthographic);
    type.Field("orthographicSize", &Camera::orthographicSize);
    type.Field("fieldOfView", &Camera::fieldOfView);
    type.Field("nearPlane", &Camera::nearPlane);
    type.Field("farPlane", &Camera::farPlane);
    type.Field("depth", &Camera::depth);
    type.Field("layers", &Camera::layers);
    type.Field("clears", &Camera::clears);
    type.Field("background", &Camera::background);
    type.Field("sortAxis", &Camera::sortAxis);
}

namespace {

// The fields that all renderers share; those of the material name its first one.
template <class T>
void DescribeRenderer(Type<T>& type) {
    type.Field("sortingOrder", &Renderer::sortingOrder);
    type.Field("visible", &Renderer::visible);
    type.Field("bothSides", &Renderer::bothSides);
    const auto material = [&type](const char* name, auto member) {
        type.Field(name,
                   [member](T& renderer, const SceneValue& value) { Read(value, renderer.OwnMaterial().*member); });
    };
    material("material", &Material::name);
    material("kind", &Material::kind);
    material("color", &Material::color);
    material("texture", &Material::texture);
    material("mask", &Material::mask);
    material("textureOffset", &Material::textureOffset);
    material("textureScale", &Material::textureScale);
}

}  // namespace

void SortingGroup::Describe(Type<SortingGroup>& type) { type.Field("sortingOrder", &SortingGroup::sortingOrder); }

void QuadRenderer::Describe(Type<QuadRenderer>& type) {
    DescribeRenderer(type);
    type.Field("size", &QuadRenderer::size);
}

void PlaneRenderer::Describe(Type<PlaneRenderer>& type) {
    DescribeRenderer(type);
    type.Field("size", &PlaneRenderer::size);
}

void SpriteRenderer::Describe(Type<SpriteRenderer>& type) {
    type.Field("sortingOrder", &Renderer::sortingOrder);
    type.Field("visible", &Renderer::visible);
    type.Field("bothSides", &Renderer::bothSides);
    type.Field("sprite", &SpriteRenderer::sprite);
    type.Field("color", &SpriteRenderer::color);
    type.Field("size", &SpriteRenderer::SetSize);
    type.Field("flipX", &SpriteRenderer::flipX);
    type.Field("flipY", &SpriteRenderer::flipY);
}

void LineRenderer::Describe(Type<LineRenderer>& type) {
    DescribeRenderer(type);
    type.Field("points", &LineRenderer::points);
    type.Field("startWidth", &LineRenderer::startWidth);
    type.Field("endWidth", &LineRenderer::endWidth);
}

void ParticleSystem::Describe(Type<ParticleSystem>& type) {
    DescribeRenderer(type);
    type.Field("duration", &ParticleSystem::duration);
    type.Field("looping", &ParticleSystem::looping);
    type.Field("playOnStart", &ParticleSystem::playOnStart);
    type.Field("prewarm", &ParticleSystem::prewarm);
    type.Field("emission", &ParticleSystem::emission);
    type.Field("rate", &ParticleSystem::rate);
    type.Field("burst", &ParticleSystem::burst);
    type.Field("maxParticles", &ParticleSystem::maxParticles);
    type.Field("startLifetime", &ParticleSystem::startLifetime);
    type.Field("startSpeed", &ParticleSystem::startSpeed);
    type.Field("startSize", &ParticleSystem::startSize);
    type.Field("startAngle", &ParticleSystem::startAngle);
    type.Field("spin", &ParticleSystem::spin);
    type.Field("startColor", &ParticleSystem::startColor);
    type.Field("endColor",
               [](ParticleSystem& system, const SceneValue& value) { Read(value, system.endColor.emplace()); });
    type.Field("endSize", &ParticleSystem::endSize);
    type.Field("gravity", &ParticleSystem::gravity);
    type.Field("shape", &ParticleSystem::shape);
    type.Field("extent", &ParticleSystem::extent);
    type.Field("coneAngle", &ParticleSystem::coneAngle);
    type.Field("local", &ParticleSystem::local);
    type.Field("scaleWithHierarchy", &ParticleSystem::scaleWithHierarchy);
}

void RegisterRenderers() {
    ComponentType::Register<Camera>("Camera");
    ComponentType::Register<SortingGroup>("SortingGroup");
    ComponentType::Register<QuadRenderer>("QuadRenderer");
    ComponentType::Register<PlaneRenderer>("PlaneRenderer");
    ComponentType::Register<SpriteRenderer>("SpriteRenderer");
    ComponentType::Register<LineRenderer>("LineRenderer");
    ComponentType::Register<ParticleSystem>("ParticleSystem");
}

}  // namespace engine
