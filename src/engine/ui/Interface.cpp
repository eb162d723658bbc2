/*
 * Carries the canvases through a frame: finds them, lays them out, draws them and tells which
 * object lies under a pixel. Update places the canvases, polls their widgets for changed layout
 * states and then lets Layout work off what was marked. Draw walks each canvas as a tree into a
 * draw list, which Flush turns into quads for Graphics. Find walks the same canvases and trees in
 * the opposite order, so what is drawn last is met first; a change to one order needs the same
 * change to the other.
 */
#include "engine/ui/Interface.h"

#include <algorithm>

#include "engine/App.h"
#include "engine/render/Graphics.h"
#include "engine/scene/World.h"
#include "engine/scenes/Scenes.h"
#include "engine/text/TextPicture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Gui.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pointer.h"

namespace engine {
namespace {

Interface::Counts finished;
TextPicture::Counts textsBefore;
int layouts = 0;

// Root canvases from back to front: those of cameras in the cameras' order, then the overlays. One that stands in the
// world is left out while no camera shows it.
std::vector<Canvas*> Canvases() {
    std::vector<Canvas*> found;
    World::Get().Visit([&](SceneObject& object) {
        if (!object.ActiveSelf()) return false;
        auto* canvas = object.rect ? object.Get<Canvas>() : nullptr;
        if (canvas && canvas->IsEnabled() && (canvas->mode != Canvas::Mode::World || canvas->ViewCamera()))
            found.push_back(canvas);
        // Stops at a canvas, so one nested in another is not listed but drawn as part of the outer
        // one.
        return !canvas;
    });
    // The lowest rank is drawn first. INT_MAX puts overlays behind no camera's canvas, and the
    // negated distance puts a plane at 10 before one at 5, so the nearer covers the farther. Equal
    // ranks keep the order of the visit, as the sort is stable.
    const auto rank = [](Canvas* c) {
        const Camera* camera = c->ViewCamera();
        return std::tuple(camera ? camera->depth : INT_MAX, c->sortingOrder,
                          c->mode == Canvas::Mode::Camera ? -c->planeDistance : 0.f);
    };
    std::ranges::stable_sort(found, {}, rank);
    return found;
}

void Poll(SceneObject& object) {
    if (!object.ActiveSelf()) return;
    for (auto& c : object.Components())
        if (Widget* w = c->AsWidget(); w && c->IsEnabled()) Interface::Poll(*w);
    for (SceneObject* child : object.Children()) Poll(*child);
}

// Scales first, then turns, then moves. LocalRay::Into undoes the same steps backwards, so the two
// must be changed together.
glm::mat4 LocalMatrix(const Transform& t) {
    glm::mat4 m(1);
    if (t.LocalRotation() != glm::quat(1, 0, 0, 0)) m = glm::mat4_cast(t.LocalRotation());
    for (int i = 0; i < 3; i++) m[i] *= t.LocalScale()[i];
    m[3] = glm::vec4(t.LocalPosition(), 1);
    return m;
}

// Lets every enabled widget of an object add its share to one description of alpha, mask and
// pointer, which holds for the children too.
Widget::Branch ShapeOf(const SceneObject& object) {
    Widget::Branch branch;
    for (auto& c : object.Components())
        if (Widget* w = c->AsWidget(); w && c->IsEnabled()) w->Shape(branch);
    return branch;
}

void DrawBranch(SceneObject& object, const glm::mat4& place, float alpha, int clip, DrawList& list) {
    const Widget::Branch branch = ShapeOf(object);
    // Alpha multiplies down the tree: 0.5 inside 0.5 gives 0.25. At 0 the whole branch is left
    // out.
    alpha *= branch.alpha;
    if (alpha <= 0) return;
    // Set again before each widget, as the one before may have changed the list's place, alpha or
    // clip.
    const auto enter = [&] { list.place = place, list.alpha = alpha, list.clip = clip; };
    // By index, with the size read on each turn, so the loop holds when a Draw adds a component.
    for (size_t i = 0; i < object.Components().size(); i++) {
        Widget* w = object.Components()[i]->AsWidget();
        if (!w || !w->IsEnabled()) continue;
        enter();
        Guarded(object.name, [&] { w->Draw(list); });
    }
    enter();
    // Comes after the object's own widgets, so a mask cuts the children but not the object that
    // carries it.
    if (branch.mask) clip = list.PushClip(*branch.mask);
    for (SceneObject* child : object.Children())
        if (child->ActiveSelf()) DrawBranch(*child, place * LocalMatrix(child->transform), alpha, clip, list);
}

// A pointer's ray in an object's own space.
struct LocalRay {
    glm::vec3 from, along;
    LocalRay Into(const Transform& t) const {
        LocalRay r{from - t.LocalPosition(), along};
        if (t.LocalRotation() != glm::quat(1, 0, 0, 0)) {
            const glm::quat back = glm::conjugate(t.LocalRotation());
            r.from = back * r.from;
            r.along = back * r.along;
        }
        for (int i = 0; i < 3; i++) {
            const float s = t.LocalScale()[i];
            // An axis scaled to 0 would divide by zero; it gives 0 instead.
            r.from[i] = s == 0 ? 0 : r.from[i] / s;
            r.along[i] = s == 0 ? 0 : r.along[i] / s;
        }
        return r;
    }
    // Where the ray meets z = 0, at the parameter -from.z / along.z. From z -1000 along 1 that is
    // 1000 steps ahead; a ray that runs within the plane or has it behind gives nothing.
    std::optional<glm::vec2> OnPlane() const {
        if (along.z == 0 || from.z / along.z > 0) return {};
        return glm::vec2(from - along * (from.z / along.z));
    }
};

// Children come before the object and the last child first, as the later ones are drawn on top. A
// mask keeps the pointer from children outside it, while a child beyond its parent's rectangle is
// still found when there is no mask.
SceneObject* FindIn(SceneObject& object, const LocalRay& ray) {
    const Widget::Branch branch = ShapeOf(object);
    if (!branch.catchesPointer || branch.alpha <= 0) return nullptr;
    const auto point = ray.OnPlane();
    if (!branch.mask || (point && branch.mask->Contains(*point))) {
        const auto& children = object.Children();
        for (size_t i = children.size(); i-- > 0;)
            if (children[i]->ActiveSelf())
                if (auto* found = FindIn(*children[i], ray.Into(children[i]->transform))) return found;
    }
    if (!point || !object.rect || !object.rect->LocalRect().Contains(*point)) return nullptr;
    for (auto& c : object.Components())
        if (Widget* w = c->AsWidget(); w && c->IsEnabled() && w->CatchesPointer()) return &object;
    return nullptr;
}

glm::vec2 TopLeft(const Canvas& canvas) {
    const Rect r = canvas.Area().LocalRect();
    return {r.x, r.y + r.h};
}

// Clips are rectangles of the canvas; a canvas that stands free in the world is clipped by their bounding box.
Rect ClipPixels(const Canvas& canvas, const Rect& clip) {
    glm::vec2 low(INFINITY), high(-INFINITY);
    // The two bits of i choose the corner: 1 is the right lower one, 2 the left upper one.
    for (int i = 0; i < 4; i++) {
        const glm::vec2 pixel =
            canvas.Area().ToScreen({clip.x + clip.w * float(i & 1), clip.y + clip.h * float(i >> 1)});
        low = glm::min(low, pixel);
        high = glm::max(high, pixel);
    }
    low = glm::round(low);
    high = glm::round(high);
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Pixels a unit of a canvas in the world, in steps, so that texts are not drawn anew whenever it moves.
float Sharpness(const Canvas& canvas, const Camera& camera) {
    const Transform& t = canvas.GetTransform();
    const float pixels = camera.PixelsPerUnit(t.Position()) * t.LossyScale().x;
    // Rounds up to the next half power of two: 2.5 becomes about 2.83, and 3 becomes 4. The lower
    // bound of 0.01 keeps the logarithm finite.
    return std::clamp(std::exp2(std::ceil(std::log2(std::max(pixels, 0.01f)) * 2) / 2), 0.25f, 8.f);
}

// Draws the quads in order and changes the clip only where it differs from the quad before. Index
// -1 means the outer clip, which is taken to be in force at the start and is put back at the end.
template <class ToSpace, class ToPixels>
void Flush(const DrawList& list, const std::optional<Rect>& outer, ToSpace&& place, ToPixels&& clipPixels) {
    Graphics& graphics = Graphics::Get();
    int clip = -1;
    for (const DrawList::Quad& quad : list.Quads()) {
        if (quad.clip != clip) {
            clip = quad.clip;
            graphics.SetClip(clip < 0 ? outer : std::optional(clipPixels(list.Clips()[size_t(clip)])));
        }
        const Rect& uv = quad.uv;
        const glm::vec2 uvs[] = {{uv.x, uv.y + uv.h}, {uv.x + uv.w, uv.y + uv.h}, {uv.x + uv.w, uv.y}, {uv.x, uv.y}};
        Graphics::Vertex corners[4];
        for (int i = 0; i < 4; i++) corners[i] = {place(quad.corners[i]), uvs[i], quad.tint};
        graphics.Quad(*quad.texture, corners, quad.blend);
    }
    if (clip >= 0) graphics.SetClip(outer);
}

}  // namespace

void Interface::Poll(Widget& widget) {
    const size_t state = widget.LayoutState();
    if (state == widget.seenState) return;
    // Noted before marking, so one change marks the layout once.
    widget.seenState = state;
    Layout::Mark(&widget.Area());
}

void Interface::Update() {
    const auto canvases = Canvases();
    for (Canvas* canvas : canvases) {
        canvas->Place();
        engine::Poll(canvas->Owner());
    }
    Layout::Update();
}

void Interface::Draw(Camera* camera) {
    static DrawList list;
    const float height = App::Get().ScreenSize().y;
    for (Canvas* canvas : Canvases()) {
        if (canvas->ViewCamera() != camera) continue;
        // Layers are bits: layer 5 is shown if the camera's mask has 32.
        if (camera && !(camera->layers & (1u << canvas->Owner().Layer()))) continue;
        list.Clear();
        list.inPerspective = canvas->mode == Canvas::Mode::World;
        // The camera is not null for a canvas in the world: Canvases lists one only if it has a
        // camera, and the check above makes it this one.
        list.pixelsPerUnit = list.inPerspective ? Sharpness(*canvas, *camera) : canvas->ScaleFactor();
        list.gridOrigin = TopLeft(*canvas);
        DrawBranch(canvas->Owner(), glm::mat4(1), 1, -1, list);
        const glm::mat4& world = canvas->GetTransform().LocalToWorld();
        const auto clip = [&](const Rect& area) { return ClipPixels(*canvas, area); };
        if (camera)
            Flush(
                list, camera->clip, [&](glm::vec3 p) { return glm::vec3(world * glm::vec4(p, 1)); }, clip);
        else
            Flush(
                list, {},
                [&](glm::vec3 p) {
                    const glm::vec3 at(world * glm::vec4(p, 1));
                    // The window's y runs down: at a height of 1080, a point at 1000 is drawn at
                    // 80.
                    return glm::vec3(at.x, height - at.y, 0);
                },
                clip);
    }
    // Only the pass for overlays goes on. It closes the frame's counts, so it has to come once and
    // after the cameras, or their texts would count for the next frame.
    if (camera) return;
    Gui::Draw();
    const TextPicture::Counts texts = TextPicture::Total();
    finished = {layouts, int(texts.laidOut - textsBefore.laidOut), int(texts.drawn - textsBefore.drawn)};
    layouts = 0;
    textsBefore = texts;
}

void Interface::FlushPixels(const DrawList& list) {
    const float height = App::Get().ScreenSize().y;
    Flush(
        list, {}, [&](glm::vec3 p) { return glm::vec3(p.x, height - p.y, 0); },
        [&](const Rect& r) {
            // The upper edge becomes the start: y 100 with height 20 in a window of 600 gives 480.
            return Rect{r.x, height - r.y - r.h, r.w, r.h};
        });
}

Interface::Target Interface::Find(glm::vec2 pixel) {
    auto canvases = Canvases();
    const glm::vec2 screen = App::Get().ScreenSize();
    for (size_t i = canvases.size(); i-- > 0;) {
        Canvas& canvas = *canvases[i];
        Camera* camera = canvas.ViewCamera();
        // An overlay has no camera, so its ray runs straight along z from far in front, with y
        // turned up.
        const Ray ray = camera ? camera->RayThrough(pixel) : Ray{{pixel.x, screen.y - pixel.y, -1000}, {0, 0, 1}};
        const Transform& t = canvas.GetTransform();
        const glm::vec3 from = t.InverseTransformPoint(ray.origin);
        // The direction is the difference of two converted points, which brings in the canvas's
        // turn and scale without its position.
        if (auto* found = FindIn(canvas.Owner(), {from, t.InverseTransformPoint(ray.At(1)) - from}))
            return {found, camera};
    }
    return {};
}

Interface::Counts Interface::FrameCounts() { return finished; }
void Interface::CountLayout() { ++layouts; }

void Interface::Install() {
    App& app = App::Get();
    app.routeInput = [] {
        Scenes::Step();
        Pointer::Get().Route();
    };
    app.layout = [] { Update(); };
    app.drawInterface = [](Camera* camera) { Draw(camera); };
    World::Get().beforeEachInterface = &Gui::ResetLook;
    RegisterTypes();
}

}  // namespace engine
