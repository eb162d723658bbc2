#include "engine/ui/TextFaults.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

#include "engine/App.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Motion.h"
#include "engine/ui/Text.h"

namespace engine {
namespace {

constexpr float VISIBLE = 0.5f;  // what is paler hides nothing

// Pixels, y down.
struct Area {
    glm::vec2 low, high;
    Area Common(const Area& other) const { return {glm::max(low, other.low), glm::min(high, other.high)}; }
    bool Holds(const Area& other, float slack = 0) const {
        return glm::all(glm::greaterThanEqual(other.low, low - slack)) &&
               glm::all(glm::lessThanEqual(other.high, high + slack));
    }
    bool IsEmpty(float slack = 0) const { return high.x - low.x <= slack || high.y - low.y <= slack; }
};

Area OnScreen(const RectTransform& rect, const Rect& local) {
    const glm::vec2 one = rect.ToScreen({local.x, local.y}),
                    other = rect.ToScreen({local.x + local.w, local.y + local.h});
    return {glm::min(one, other), glm::max(one, other)};
}

std::string PathOf(const SceneObject& object) {
    return object.Parent() ? PathOf(*object.Parent()) + "/" + object.name : object.name;
}

class Reader {
public:
    std::vector<std::string> faults;

    void Read(const Canvas& canvas) {
        shown.clear();
        unit = canvas.ScaleFactor();
        Walk(canvas.Owner(), {1, {{0, 0}, App::Get().ScreenSize()}, {}, {}});
    }

private:
    struct Shown {
        Area area;
        const Text* text;  // none: a picture, which covers what is below
    };
    struct Branch {
        float alpha;
        Area window;
        std::optional<Area> panel;  // the nearest picture
        std::optional<Area> mask;
    };

    void Walk(const SceneObject& object, Branch branch) {
        if (const auto* motion = object.Get<PanelAnimation>(); motion && motion->IsAnimating()) return;
        Widget::Branch shape;
        for (auto& c : object.Components())
            if (const Widget* widget = c->AsWidget(); widget && c->IsEnabled()) widget->Shape(shape);
        branch.alpha *= shape.alpha;
        if (branch.alpha < VISIBLE || !object.rect) return;
        for (auto& c : object.Components()) {
            if (!c->IsEnabled()) continue;
            const auto* graphic = dynamic_cast<const Graphic*>(c.get());
            if (!graphic || graphic->Tint().a * branch.alpha < VISIBLE) continue;
            if (auto* text = dynamic_cast<Text*>(c.get())) {
                if (!text->text.empty() && !text->clips) Check(*text, branch);
            } else {
                branch.panel = OnScreen(*object.rect, object.rect->LocalRect());
                shown.push_back({*branch.panel, nullptr});
            }
        }
        if (shape.mask) branch.mask = OnScreen(*object.rect, *shape.mask);
        for (const SceneObject* child : object.Children())
            if (child->ActiveSelf()) Walk(*child, branch);
    }

    void Check(Text& text, const Branch& branch) {
        const TextLayout& laid = text.Laid();
        const Rect box = text.Area().LocalRect();
        // Letters leave room above and below them in their line.
        const float air = 0.22f * laid.ChosenSize(), slack = 2 * unit;
        glm::vec2 low(INFINITY), high(-INFINITY);
        for (const TextLayout::Line& line : laid.Lines()) {
            low = glm::min(low, {line.left, line.top + air});
            high = glm::max(high, {line.left + line.width, line.bottom - air});
        }
        const Area ink = OnScreen(text.Area(), {box.x + low.x, box.y + box.h - high.y, high.x - low.x, high.y - low.y});
        const auto tell = [&](std::string_view fault) {
            faults.push_back(fmt::format("{}: \"{}\" {}", PathOf(text.Owner()), text.text, fault));
        };
        if (branch.mask) {
            if (branch.mask->Common(ink).IsEmpty()) return;  // scrolled away
            if (ink.low.x < branch.mask->low.x - slack || ink.high.x > branch.mask->high.x + slack)
                return tell("is cut off at the side");
        }
        if (!OnScreen(text.Area(), box).Holds(ink, slack)) return tell("is larger than its place");
        if (!branch.mask && !branch.window.Holds(ink, slack)) return tell("leaves the window");
        if (branch.panel && !branch.mask && !branch.panel->Common(ink).IsEmpty() && !branch.panel->Holds(ink, slack))
            return tell("leaves its panel");
        const Area seen = branch.mask ? branch.mask->Common(ink) : ink;
        for (size_t i = shown.size(); i-- > 0;) {
            const Area common = shown[i].area.Common(seen);
            if (common.IsEmpty(slack)) continue;
            if (!shown[i].text && shown[i].area.Holds(seen)) break;  // nothing below it shows
            if (shown[i].text) {
                tell(fmt::format("lies across \"{}\"", shown[i].text->text));
                break;
            }
        }
        shown.push_back({seen, &text});
    }

    std::vector<Shown> shown;  // of this canvas, from back to front
    float unit = 1;            // pixels
};

}  // namespace

std::vector<std::string> FindTextFaults() {
    Reader reader;
    World::Get().Visit([&](SceneObject& object) {
        if (!object.ActiveSelf()) return false;
        const auto* canvas = object.rect ? object.Get<Canvas>() : nullptr;
        if (canvas && canvas->IsEnabled() && canvas->mode != Canvas::Mode::World) reader.Read(*canvas);
        return !canvas;
    });

    return reader.faults;
}

}  // namespace engine
