/*
 * Gives the fields of the drawing components the names under which a SceneValue can set them. A
 * component's Describe lists its fields by FIELD or, where a plain member will not do, with a
 * setter or a function that takes the value. Renderers that offer material names get them from
 * DescribeRenderer, so a name added there reaches all of those at once. RegisterRenderers ties the
 * component types to their own names. A member that is not listed gets no name here, as with the
 * clip of Camera.
 */
#include "engine/render/LineRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scenefile/SceneValue.h"

// What scene files may say of the components that draw.
namespace engine {

// The parameter has no name and its value is not used: its type alone picks the overload for an
// enum.
static std::vector<std::string_view> NamesOf(MaterialKind) { return {"opaque", "alpha", "additive", "foil"}; }
static std::vector<std::string_view> NamesOf(EmitterShape) { return {"point", "sphere", "disc", "box", "cone"}; }

void Camera::Describe(Type<Camera>& type) {
    FIELD(orthographic);
    FIELD(orthographicSize);
    FIELD(fieldOfView);
    FIELD(nearPlane);
    FIELD(farPlane);
    FIELD(depth);
    FIELD(layers);
    FIELD(clears);
    FIELD(background);
    FIELD(sortAxis);
}

namespace {

// The fields that all renderers share; those of the material name its first one.
template <class T>
void DescribeRenderer(Type<T>& type) {
    FIELD(sortingOrder);
    FIELD(visible);
    FIELD(bothSides);
    // Material members are not members of T, so each name gets a function that fetches
    // OwnMaterial() when a value is read, not while the type is described. The member pointer is
    // captured by copy and so outlives this call.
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

void SortingGroup::Describe(Type<SortingGroup>& type) { FIELD(sortingOrder); }

void QuadRenderer::Describe(Type<QuadRenderer>& type) {
    DescribeRenderer(type);
    FIELD(size);
}

void PlaneRenderer::Describe(Type<PlaneRenderer>& type) {
    DescribeRenderer(type);
    FIELD(size);
}

// Repeats the three shared fields instead of calling DescribeRenderer, which would also add the
// material names. The size goes through SetSize rather than straight into a member.
void SpriteRenderer::Describe(Type<SpriteRenderer>& type) {
    FIELD(sortingOrder);
    FIELD(visible);
    FIELD(bothSides);
    FIELD(sprite);
    FIELD(color);
    type.Field("size", &SpriteRenderer::SetSize);
    FIELD(flipX);
    FIELD(flipY);
}

void LineRenderer::Describe(Type<LineRenderer>& type) {
    DescribeRenderer(type);
    FIELD(points);
    FIELD(startWidth);
    FIELD(endWidth);
}

void ParticleSystem::Describe(Type<ParticleSystem>& type) {
    DescribeRenderer(type);
    FIELD(duration);
    FIELD(looping);
    FIELD(playOnStart);
    FIELD(prewarm);
    FIELD(emission);
    FIELD(rate);
    FIELD(burst);
    FIELD(maxParticles);
    FIELD(startLifetime);
    FIELD(startSpeed);
    FIELD(startSize);
    FIELD(startAngle);
    FIELD(spin);
    FIELD(startColor);
    // emplace comes first because Read needs an existing colour to write into. Without this name
    // in the scene, endColor stays as the component made it.
    type.Field("endColor",
               [](ParticleSystem& system, const SceneValue& value) { Read(value, system.endColor.emplace()); });
    FIELD(endSize);
    FIELD(gravity);
    FIELD(shape);
    FIELD(extent);
    FIELD(coneAngle);
    FIELD(local);
    FIELD(scaleWithHierarchy);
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
