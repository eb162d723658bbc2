#pragma once
#include <set>

#include "core/ui/SegmentSprites.h"
#include "engine/ui/Controls.h"

// Makes one control of a list of buttons, of which one or several are selected. A button's label, and its child "Icon",
// take the colours of its state.
class ChoiceButtons : public engine::Component {
public:
    std::vector<engine::Ref<engine::Button>> Buttons;     // an entry may be empty
    std::vector<engine::Ref<engine::SceneObject>> Pages;  // shown while their button is selected, at first the first
    engine::SpritePtr Normal, Selected;
    SegmentSprites Segments;  // instead of those two: shapes by the place among the visible buttons
    engine::Color LabelNormal, LabelSelected, IconNormal, IconSelected;
    bool MultiSelect = false;
    bool AllowNone = false;  // a tap on the selected one takes the selection away

    engine::Signal<int> Changed;  // the tapped index, after each tap

    const std::set<int>& SelectedIndexes() const { return selected; }
    int SelectedIndex() const { return selected.empty() ? -1 : *selected.begin(); }
    bool IsSelected(int index) const { return selected.contains(index); }
    void SetSelected(std::set<int> indexes);  // neither sounds nor raises Changed
    void SetSelected(int index);              // below 0: none
    void Tap(int index);
    void Refresh();

    void OnCreated() override;
    static void Describe(engine::Type<ChoiceButtons>& type);

private:
    void Wire();
    std::set<int> selected;
    std::vector<engine::Subscription> wires;
    bool wired = false;
};
