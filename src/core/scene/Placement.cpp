/*
 * Computes positions and scales from a camera's view or a text's layout. StretchToFill and
 * AlignWithCornerOfScreen do so on every frame, whereas ScreenAnchor solves for its x again only
 * when the screen's size differs from the one it remembers. TextAlignToTop works in the late frame
 * and takes only its z from the text.
 */
#include "core/scene/Placement.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/App.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"

using namespace engine;

void StretchToFill::OnStart() {
    // The nearest choice comes first: a camera that is already set, then one among the parents,
    // then the main one.
    if (!targetCamera) targetCamera = Owner().GetInParents<Camera>(true);
    if (!targetCamera) targetCamera = Camera::Main();
}

void StretchToFill::UpdateScale() {
    if (!targetCamera) return;
    const Camera& camera = *targetCamera;
    const Transform& eye = camera.GetTransform();
    // Measured along the view direction, not straight to the object, since the view's height
    // depends on depth alone.
    const float distance = glm::dot(GetTransform().Position() - eye.Position(), eye.Forward());
    // With perspective, a field of view of 90 degrees at distance 10 gives 2 * 10 * tan(45), a
    // height of 20. The abs keeps the scale positive behind the camera.
    float height = camera.orthographic ? 2 * camera.orthographicSize
                                       : 2 * std::abs(distance) * std::tan(glm::radians(camera.fieldOfView) / 2);
    float width = height * camera.Aspect();
    // Only the side that is too short grows, so the view stays covered. With a target of 16:9, a
    // view of 20 by 10 gives a height of 11.25, and one of 12 by 9 gives a width of 16.
    if (scaleMode == ScaleMode::MaintainAspectRatio) {
        if (camera.Aspect() > targetAspectRatio)
            height = width / targetAspectRatio;
        else
            width = height * targetAspectRatio;
    }
    GetTransform().SetLocalScale({width / 10, 1, height / 10});  // a plane measures 10 by 10
}

void StretchToFill::Describe(Type<StretchToFill>& type) {
    FIELD(targetCamera);
    FIELD(targetAspectRatio);
    FIELD(scaleMode);
}

void AlignWithCornerOfScreen::OnFrame(float) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    // Left wins over right and top over bottom when both are set.
    const float x = alignToLeft ? 0 : alignToRight ? 1 : 0.5f, y = alignToTop ? 1 : alignToBottom ? 0 : 0.5f;
    GetTransform().SetPosition(camera->ViewportToWorld({x, y, GetTransform().LocalPosition().z}));
}

void AlignWithCornerOfScreen::Describe(Type<AlignWithCornerOfScreen>& type) {
    FIELD(alignToTop);
    FIELD(alignToBottom);
    FIELD(alignToLeft);
    FIELD(alignToRight);
}

void ScreenAnchor::UpdatePosition() {
    if (!targetCamera)
        if (const SceneObject* world = World::Get().Find("World Camera")) targetCamera = world->Get<Camera>();
    if (!targetCamera) targetCamera = Camera::Main();
    if (!targetCamera) return;
    const glm::mat4 view = matchCameraRotation ? targetCamera->View()
                                               : glm::translate(glm::mat4(1), -targetCamera->GetTransform().Position());
    // glm stores columns first; transposed, m[0] and m[3] are whole rows that can be dotted with a
    // point.
    const glm::mat4 m = glm::transpose(targetCamera->Projection() * view);  // m[row][column]
    // An offset of 0.05 gives -0.9 on the left and 0.9 on the right.
    const float wanted =
        2 * (side == AnchorSide::Left ? offset : 1 - offset) - 1;  // -1 at the left edge, 1 at the right
    // The x at which (row 0 of the point) = wanted * (row 3 of the point).
    const glm::vec3 at = GetTransform().Position();
    // The point with its x left out: the equation then splits into a part that x multiplies,
    // gathered in slope, and a constant part.
    const glm::vec4 rest(0, at.y, at.z, 1);
    const float slope = wanted * m[3][0] - m[0][0];
    // Moving along x would hardly change the place on the screen here, and the division would
    // explode, so the object stays put.
    if (std::abs(slope) <= 0.0001f) return;
    GetTransform().SetPosition({(glm::dot(m[0], rest) - wanted * glm::dot(m[3], rest)) / slope, at.y, at.z});
}

void ScreenAnchor::OnLateFrame(float) {
    const glm::vec2 screen = App::Get().ScreenSize();
    // A later change of side, offset or camera has no effect until the size changes or someone
    // calls UpdatePosition.
    if (screen == lastScreen) return;
    lastScreen = screen;
    UpdatePosition();
}

void ScreenAnchor::Describe(Type<ScreenAnchor>& type) {
    FIELD(targetCamera);
    FIELD(side);
    FIELD(offset);
    FIELD(matchCameraRotation);
}

// The highest ink of some lines, downward from the layout's top; the line's own top when none shows.
static float TopOf(const TextLayout& layout, const TextLayout::Line& line, int last) {
    // Stays infinite when no character is visible or the range is empty, which the return then
    // detects.
    float top = INFINITY;
    for (int i = line.first; i <= last; i++)
        if (const auto& c = layout.Characters()[size_t(i)]; c.visible) top = std::min(top, c.top);
    return std::isfinite(top) ? top : line.top;
}

void TextAlignToTop::Align() {
    if (!textMesh) return;
    const TextLayout& layout = textMesh->Layout();
    const auto& lines = layout.Lines();
    if (lines.empty()) return;
    float top = TopOf(layout, lines[0], int(layout.Characters().size()) - 1);
    for (size_t i = 0; alignToSecondParagraph && i + 1 < lines.size(); i++) {
        // A line that was merely wrapped does not end in '\n', so the line after the first real
        // break starts the second paragraph. Empty lines are skipped before their last is used as
        // an index. Without a break, the top of the whole text remains.
        if (lines[i].last < lines[i].first || layout.Characters()[size_t(lines[i].last)].code != '\n') continue;
        top = TopOf(layout, lines[i + 1], lines[i + 1].last);
        break;
    }
    // Goes from layout units to the mesh's local space and then to the world; only z is used.
    const float z = textMesh->GetTransform().TransformPoint(textMesh->LocalPoint({0, top})).z;
    const glm::vec3 at = GetTransform().Position();
    GetTransform().SetPosition({at.x, at.y, z + offset});
}

void TextAlignToTop::Describe(Type<TextAlignToTop>& type) {
    FIELD(textMesh);
    FIELD(continuousUpdate);
    FIELD(offset);
    FIELD(alignToSecondParagraph);
}

void TextParagraphMargin::Describe(Type<TextParagraphMargin>& type) {
    FIELD(textMesh);
    FIELD(secondParagraphMargin);
}
