#pragma once
#include <functional>
#include <map>

#include "engine/ui/Layout.h"
#include "engine/ui/Scroll.h"

namespace engine {

// A list of any length in a ScrollRect on the same object: only the cells in view exist, and cells that left it
// are used again.
class RecycledList : public Component {
public:
    std::function<int()> count;
    std::function<float(int)> cellSize;     // height of cell n
    std::function<SceneObject*(int)> cell;  // fills a cell that it got from Reuse
    float spacing = 0;
    Padding padding;

    // A free cell of that kind, or a new copy of the template. Only inside `cell`.
    SceneObject* Reuse(SceneObject& original);
    // Asks everything again; keeps the scroll offset when told to.
    void Reload(bool keepOffset = false);
    SceneObject* CellAt(int index) const;  // null when it is out of view
    void ScrollTo(int index);

    void OnLateFrame(float seconds) override;
    static void Describe(Type<RecycledList>& type);

private:
    void ShowCells();
    std::vector<float> starts;  // of each cell, and the end of the last
    std::map<int, Ref<SceneObject>> shown;
    std::vector<std::pair<int, Ref<SceneObject>>> free;  // by their template's id
    std::map<int, int> templateOf;                       // cell's id to template's
};

// A column of texts of which one is selected, in a ScrollRect or by itself.
class ListView : public Widget {
public:
    Signal<int, std::string> selected;
    std::string itemLook = "list.item";  // a Toggle with a text

    const std::vector<std::string>& Items() const { return items; }
    void SetItems(std::vector<std::string> texts, int selection = -1);
    int Selected() const { return selection; }
    void Select(int index, bool notify = true);
    void OnCreated() override;
    static void Describe(Type<ListView>& type);

private:
    void Build();
    std::vector<std::string> items;
    std::vector<Ref<Toggle>> rows;
    int selection = -1;
};

// Shows the selected item, and the others to choose from when it is pressed.
class Dropdown : public Selectable {
public:
    Signal<int, std::string> selected;
    Ref<Text> label;                         // none set: the child "Label"
    std::string listLook = "dropdown.list";  // holds a ListView
    float maxListHeight = 480;

    const std::vector<std::string>& Items() const { return items; }
    void SetItems(std::vector<std::string> texts);
    void AddItem(std::string text) { items.push_back(std::move(text)), RefreshLabel(); }
    void RemoveItem(int index);
    int Selected() const { return selection; }
    std::string SelectedText() const;
    void Select(int index, bool notify = true);
    void RefreshLabel();

    bool IsOpen() const { return bool(list); }
    void Open();
    void Close();
    void OnCreated() override;
    void OnPointerClick(PointerEvent& event) override;
    bool OnStroke(const Input::Stroke& stroke) override;
    void OnDisabled() override;
    static void Describe(Type<Dropdown>& type);

private:
    std::vector<std::string> items;
    int selection = 0;
    Ref<SceneObject> list;
    bool isFocusBorrowed = false;  // as long as the list is open, so that Escape closes it
};

}  // namespace engine
