/*
 * Builds lists on top of ScrollRect and Toggle. RecycledList holds the start of each cell in
 * `starts` and compares it with the scroll offset on each late frame, moving cells between `shown`
 * and `free`; nothing appears before Reload has filled `starts`. ListView makes a row for each
 * text and keeps the rows' toggles in step with its selection. Dropdown opens a ListView over its
 * canvas; a choice there closes the list, then sets the dropdown's own selection.
 */
#include "engine/ui/Lists.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Pointer.h"

namespace engine {

// Takes the first free cell made from the same template, and drops entries on the way whose object
// has died. `templateOf` remembers the kind, because ShowCells and Reload have only the cell
// itself when they put it back into `free`.
SceneObject* RecycledList::Reuse(SceneObject& original) {
    SceneObject* found = nullptr;
    for (auto it = free.begin(); it != free.end() && !found;) {
        if (it->second && it->first == original.Id()) found = it->second.Get();
        it = found || !it->second ? free.erase(it) : std::next(it);
    }
    ScrollRect* scroll = Get<ScrollRect>();
    if (!found) found = Instantiate(original, scroll && scroll->content ? &scroll->content->Owner() : &Owner());
    templateOf[found->Id()] = original.Id();
    found->SetActive(true);
    return found;
}

void RecycledList::Reload(bool keepOffset) {
    ScrollRect* scroll = Get<ScrollRect>();
    if (!scroll || !scroll->content || !count || !cellSize || !cell) return;
    // Distances down from the content's top, with one entry more than there are cells. With
    // padding.top 10, spacing 5 and two cells of 40 this gives 10, 55, 100, and the content ends
    // at 100 - 5 + padding.bottom. Without cells only the padding counts.
    starts.assign(1, padding.top);
    for (int i = 0, n = count(); i < n; i++) starts.push_back(starts.back() + cellSize(i) + spacing);
    const float end = starts.back() - (starts.size() > 1 ? spacing : 0) + padding.bottom;
    scroll->content->SetSize(Axis::Vertical, end);
    if (!keepOffset) scroll->SetOffset({0, 0});
    // The cells stay active here: ShowCells switches off only those that are still free at its
    // end, so one that is reused at once isn't switched off and on.
    for (auto& [index, object] : shown)
        if (object) free.emplace_back(templateOf[object->Id()], object);
    shown.clear();
    ShowCells();
}

void RecycledList::ShowCells() {
    ScrollRect* scroll = Get<ScrollRect>();
    if (!scroll || !scroll->content || starts.empty()) return;
    const float top = scroll->Offset().y;
    const float bottom = top + (scroll->viewport ? scroll->viewport->Height() : scroll->Area().Height());
    const auto inView = [&](int i) { return starts[size_t(i)] < bottom && starts[size_t(i) + 1] > top; };
    for (auto it = shown.begin(); it != shown.end();) {
        if (it->second && inView(it->first)) {
            ++it;
            continue;
        }
        if (it->second) free.emplace_back(templateOf[it->second->Id()], it->second);
        it = shown.erase(it);
    }
    const int cells = int(starts.size()) - 1;
    // Finds the last cell that starts at or above the upper edge of the view. With starts 10, 55,
    // 100 and top 60, upper_bound stops at 100, and one less is cell 1. A top above the first
    // start gives -1, hence the max below.
    int first = int(std::ranges::upper_bound(starts, top) - starts.begin()) - 1;
    for (int i = std::max(first, 0); i < cells && starts[size_t(i)] < bottom; i++) {
        if (shown.contains(i) || !inView(i)) continue;
        SceneObject* made = cell(i);
        // A cell refused here doesn't enter `shown`, so it is asked for again on the next pass.
        if (!made || !made->rect) continue;
        made->rect->SetAnchors({0, 1}, {1, 1});
        made->rect->SetOffsetMin({padding.left, -(starts[size_t(i) + 1] - spacing)});
        made->rect->SetOffsetMax({-padding.right, -starts[size_t(i)]});
        shown[i] = made;
    }
    for (auto& [id, object] : free)
        if (object) object->SetActive(false);
}

SceneObject* RecycledList::CellAt(int index) const {
    const auto found = shown.find(index);
    return found == shown.end() ? nullptr : found->second.Get();
}

void RecycledList::ScrollTo(int index) {
    ScrollRect* scroll = Get<ScrollRect>();
    if (!scroll || index < 0 || index + 1 >= int(starts.size())) return;
    const float room = std::max(0.f, starts.back() - (scroll->viewport ? scroll->viewport->Height() : 0));
    scroll->StopMovement();
    scroll->SetOffset({0, std::min(starts[size_t(index)], room)});
    ShowCells();
}

void RecycledList::OnLateFrame(float) { ShowCells(); }

void RecycledList::Describe(Type<RecycledList>& type) {
    FIELD(spacing);
    FIELD(padding);
}

void ListView::SetItems(std::vector<std::string> texts, int selected) {
    items = std::move(texts);
    selection = selected >= 0 && selected < int(items.size()) ? selected : -1;
    Build();
}

void ListView::OnCreated() {
    if (rows.empty() && !items.empty()) Build();
}

void ListView::Build() {
    auto* scroll = Get<ScrollRect>();
    // The rows need the content as their parent, and this can run before the ScrollRect has had
    // its own OnCreated.
    if (scroll && !scroll->content) scroll->OnCreated();
    SceneObject& parent = scroll && scroll->content ? scroll->content->Owner() : Owner();
    for (auto& row : rows)
        if (row) World::Get().DestroyNow(&row->Owner());
    rows.clear();
    for (int i = 0; i < int(items.size()); i++) {
        SceneObject* row = Instantiate(itemLook, &parent);
        // Dropdown::Open looks for the selected row by this name.
        row->name = "Item " + std::to_string(i);
        if (auto texts = row->GetInChildren<Text>(true); !texts.empty()) {
            texts[0]->text = items[size_t(i)];
            texts[0]->style.tags = false;
        }
        auto* toggle = row->GetOrAdd<Toggle>();
        toggle->Set(i == selection, false);
        // Added after the first Set, so building the rows can't select anything. The new toggle
        // state is ignored: pressing the selected row again runs Select, which sets it back on and
        // notifies once more.
        toggle->changed.Add([self = Ref<ListView>(this), i](bool) {
            if (self) self->Select(i);
        });
        rows.emplace_back(toggle);
    }
}

void ListView::Select(int index, bool notify) {
    selection = index >= 0 && index < int(items.size()) ? index : -1;
    for (int i = 0; i < int(rows.size()); i++)
        if (rows[size_t(i)]) rows[size_t(i)]->Set(i == selection, false);
    if (notify && selection >= 0)
        Guarded(Owner().name, [&] { selected(selection, std::string(items[size_t(selection)])); });
}

void ListView::Describe(Type<ListView>& type) {
    FIELD(itemLook);
    type.Field("items", [](ListView& list, const SceneValue& value) { Read(value, list.items); });
    FIELD(selected);
}

void Dropdown::OnCreated() {
    if (!label)
        if (auto* child = Owner().Child("Label")) label = child->Get<Text>();
    RefreshLabel();
}

std::string Dropdown::SelectedText() const {
    return selection >= 0 && selection < int(items.size()) ? items[size_t(selection)] : std::string();
}

void Dropdown::RefreshLabel() {
    if (!label) return;
    label->style.tags = false;
    label->text = SelectedText();
}

void Dropdown::SetItems(std::vector<std::string> texts) {
    items = std::move(texts);
    // Clamping needs at least one item, so an empty list falls back to 0. Nobody is notified, even
    // when the selection moves.
    selection = items.empty() ? 0 : std::clamp(selection, 0, int(items.size()) - 1);
    RefreshLabel();
}

void Dropdown::RemoveItem(int index) {
    if (index < 0 || index >= int(items.size())) return;
    items.erase(items.begin() + index);
    // Keeps the same item selected when an earlier one goes: with 2 selected, removing 0 gives 1.
    // Removing the selected item selects the one that moves into its place, or the new last one if
    // it stood at the end.
    if (selection > index || selection == int(items.size())) selection = std::max(0, selection - 1);
    RefreshLabel();
}

void Dropdown::Select(int index, bool notify) {
    // Unlike in ListView::Select, a bad index changes nothing. OnStroke relies on this to stop at
    // both ends of the items.
    if (index < 0 || index >= int(items.size())) return;
    selection = index;
    RefreshLabel();
    if (list)
        for (ListView* view : list->GetInChildren<ListView>()) view->Select(index, false);
    if (notify) Guarded(Owner().name, [&] { selected(selection, SelectedText()); });
}

// The list lies over the whole canvas, so that no mask cuts it and a press beside it closes it.
void Dropdown::Open() {
    Canvas* canvas = Area().GetCanvas();
    if (IsOpen() || items.empty() || !canvas) return;
    // Has to be read before Focus, which would make it false every time.
    isFocusBorrowed = !HasFocus();
    Focus();
    SceneObject* shade = SceneObject::Create("Dropdown List", &canvas->Owner());
    shade->Add<RectTransform>()->Fill();
    shade->Add<Image>()->color = {0, 0, 0, 0};
    shade->Add<LayoutElement>()->ignoresLayout = true;
    const Ref<Dropdown> self = this;
    auto* outside = shade->Add<Button>();
    outside->takesFocus = false;
    outside->clicked.Add([self] {
        if (self) self->Close();
    });
    // Set before the look is made, so that Close can remove the shade even if the look turns out
    // to hold no ListView.
    list = shade;

    SceneObject* panel = Instantiate(listLook, shade);
    auto views = panel->GetInChildren<ListView>(true);
    if (views.empty()) throw std::runtime_error("the look " + listLook + " holds no ListView");
    views[0]->SetItems(items, selection);
    views[0]->selected.Add([self](int index, const std::string&) {
        if (!self) return;
        self->Close();
        self->Select(index);
    });

    const RectTransform& whole = canvas->Area();
    const auto corner = [&](glm::vec2 local) {
        return glm::vec2(
            whole.GetTransform().InverseTransformPoint(GetTransform().TransformPoint(glm::vec3(local, 0))));
    };
    const Rect r = Area().LocalRect(), all = whole.LocalRect();
    const glm::vec2 low = corner({r.x, r.y}), high = corner({r.x + r.w, r.y + r.h});
    // The content has its real height only after this, and `wanted` depends on it.
    Layout::Rebuild(panel->rect);
    auto* scroll = panel->Get<ScrollRect>();
    const float margin = 8,
                wanted = (scroll && scroll->content ? scroll->content->Height() : panel->rect->Height()) + 8;
    const float below = low.y - all.y - margin, above = all.y + all.h - high.y - margin;
    // Opens upward only when the list doesn't fit below and there is more room above. On a canvas
    // from 0 to 600, with the control from 100 to 140 and content of 192: wanted is 200, below 92,
    // above 452, so it opens upward with height 200.
    const bool up = below < std::min(wanted, maxListHeight) && above > below;
    const float height = std::min({wanted, maxListHeight, up ? above : below});
    panel->rect->SetAnchors({0, 0}, {0, 0});
    panel->rect->SetPivot({0, up ? 0 : 1});
    panel->rect->SetSizeDelta({high.x - low.x, height});
    panel->rect->SetAnchoredPosition({low.x - all.x, (up ? high.y + 4 : low.y - 4) - all.y});
    if (scroll && selection >= 0)
        if (auto* item = scroll->content->Owner().Child("Item " + std::to_string(selection))) {
            // The panel has just changed its size, so it is laid out again before the row is
            // scrolled into view.
            Layout::Rebuild(panel->rect);
            scroll->Show(*item->rect);
        }
}

void Dropdown::Close() {
    if (std::exchange(isFocusBorrowed, false) && HasFocus()) Pointer::Get().Focus(nullptr);
    // Not DestroyNow, because this can run inside the handler of a row in that very list.
    // Switching the object off hides it in the meantime.
    if (list) World::Get().Destroy(list.Get());
    if (list) list->SetActive(false);
    list = nullptr;
}

void Dropdown::OnPointerClick(PointerEvent& event) {
    if (event.button == MouseButton::Left && IsInteractable()) Open();
}

bool Dropdown::OnStroke(const Input::Stroke& stroke) {
    switch (stroke.key) {
        case Key::Enter:
        case Key::Space:
            IsOpen() ? Close() : Open();
            return true;
        case Key::Up:
            Select(selection - 1);
            return true;
        case Key::Down:
            Select(selection + 1);
            return true;
        case Key::Escape:
            if (!IsOpen()) return false;
            Close();
            Input::Get().Use(Key::Escape);  // the screen around it stays open
            return true;
        default:
            return false;
    }
}

void Dropdown::OnDisabled() {
    Selectable::OnDisabled();
    // The list hangs below the canvas, not below this object, so it wouldn't vanish along with it.
    Close();
}

void Dropdown::Describe(Type<Dropdown>& type) {
    DescribeControl(type);
    FIELD(label);
    FIELD(listLook);
    FIELD(maxListHeight);
    type.Field("items", [](Dropdown& dropdown, const SceneValue& value) { Read(value, dropdown.items); });
    type.Field("selection", [](Dropdown& dropdown, const SceneValue& value) { dropdown.selection = value.Integer(); });
    FIELD(selected);
}

}  // namespace engine
