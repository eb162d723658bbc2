/*
 * Gathers a frame's textures in one DrawList per depth and flushes them from the farthest to the
 * nearest. Areas come with y down and are flipped for the list. The first picture of a new frame
 * empties the old lists.
 */
#include "engine/ui/Gui.h"

#include <functional>
#include <map>
#include <vector>

#include "engine/App.h"
#include "engine/base/Clock.h"
#include "engine/ui/DrawList.h"
#include "engine/ui/Interface.h"

namespace engine {

Color Gui::color;
int Gui::depth = 0;

namespace {

long frame = -1;
std::map<int, DrawList, std::greater<>> lists;  // the farthest first
std::vector<Rect> groups;

Rect Moved(Rect area) {
    if (!groups.empty()) area.x += groups.back().x, area.y += groups.back().y;
    return area;
}

Rect Up(const Rect& area) { return {area.x, App::Get().ScreenSize().y - area.y - area.h, area.w, area.h}; }

}  // namespace

void Gui::DrawTexture(const Rect& area, const TexturePtr& texture, const Rect& uv) {
    if (std::exchange(frame, Clock::FrameCount()) != Clock::FrameCount()) lists.clear();
    DrawList& list = lists[depth];
    list.clip = -1;
    // Each clip is cut by the one before it, so nested groups narrow each other.
    for (const Rect& group : groups) list.clip = list.PushClip(Up(group));
    list.Box(texture, Up(Moved(area)), uv, color);
}

// Stored with the outer groups' offsets added, so the last entry alone gives the origin.
void Gui::BeginGroup(const Rect& area) { groups.push_back(Moved(area)); }
void Gui::EndGroup() { groups.pop_back(); }

void Gui::Draw() {
    // Nothing was drawn in this frame, and the lists still hold an earlier one.
    if (frame != Clock::FrameCount()) return;
    for (auto& [depth, list] : lists) Interface::FlushPixels(list);
}

void Gui::Reset() {
    frame = -1;
    lists.clear();
    ResetLook();
}

void Gui::ResetLook() {
    color = {};
    depth = 0;
    groups.clear();
}

}  // namespace engine
