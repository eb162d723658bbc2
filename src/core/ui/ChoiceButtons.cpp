/*
 * Keeps a set of selected indexes and makes buttons and pages look accordingly. A click runs
 * through the subscription made in Wire to Tap, which alters the set, redraws and then tells the
 * listeners of Changed; SetSelected replaces the set and redraws without telling them. Refresh
 * draws everything from the set alone, so it can be called again at any time.
 */
#include "core/ui/ChoiceButtons.h"

#include <algorithm>

#include "core/SessionHooks.h"
#include "engine/scenefile/SceneValue.h"

using namespace engine;

static Image* ImageOf(const Button& button) {
    return button.targetGraphic ? dynamic_cast<Image*>(button.targetGraphic.Get())
                                : dynamic_cast<Image*>(button.Get<Graphic>());
}

static Image* IconOf(const Button& button) {
    Image* icon = nullptr;
    bool found = false;
    // The first object named "Icon" settles the search, even if it has no image. The flag is also
    // tested inside, in case the visit still reaches other objects after false was returned.
    button.Owner().Visit([&](const SceneObject& object) {
        if (!found && object.name == "Icon") {
            found = true;
            icon = object.Get<Image>();
        }
        return !found;
    });
    return icon;
}

void ChoiceButtons::OnCreated() {
    Wire();
    // With pages one has to show, so the first is chosen, unless SetSelected has already been
    // called before creation.
    if (!Pages.empty() && selected.empty()) selected = {0};
    Refresh();
}

void ChoiceButtons::Wire() {
    // Reached from OnCreated and from SetSelected, whichever comes first. Wired twice, a button
    // would tap twice per click, and in a multiple choice the second tap would undo the first.
    if (std::exchange(wired, true)) return;
    for (int i = 0; i < int(Buttons.size()); i++)
        if (Buttons[size_t(i)]) wires.push_back(Buttons[size_t(i)]->clicked.Add([this, i] { Tap(i); }));
}

void ChoiceButtons::SetSelected(std::set<int> indexes) {
    Wire();
    selected = std::move(indexes);
    Refresh();
}

void ChoiceButtons::SetSelected(int index) { SetSelected(index < 0 ? std::set<int>{} : std::set{index}); }

void ChoiceButtons::Tap(int index) {
    const bool was = IsSelected(index);
    if (!MultiSelect) selected.clear();
    // From {2}, a tap on 2 leads back to {2}, or to {} with AllowNone; from {1, 2} with
    // MultiSelect it leaves {1}.
    if (was && (MultiSelect || AllowNone))
        selected.erase(index);
    else
        selected.insert(index);
    SessionHooks::PressedGUIButton("click");
    Refresh();
    // Comes last, so that listeners find the new selection already in the set and on the screen.
    Changed(index);
}

void ChoiceButtons::Refresh() {
    const int count = int(std::ranges::count_if(Buttons, [](auto& b) { return b && b->Owner().ActiveSelf(); }));
    int place = 0;
    for (int i = 0; i < int(Buttons.size()); i++) {
        const Button* button = Buttons[size_t(i)].Get();
        if (!button) continue;
        const bool on = IsSelected(i);
        if (size_t(i) < Pages.size() && Pages[size_t(i)]) Pages[size_t(i)]->SetActive(on);
        if (Image* image = ImageOf(*button)) {
            if (Segments.IsSet())
                image->sprite = Segments.Get(on, place, count);
            else if (Normal && Selected)
                image->sprite = on ? Selected : Normal;
        }
        if (Image* icon = IconOf(*button)) icon->color = on ? IconSelected : IconNormal;
        const auto labels = button->Owner().GetInChildren<Text>(true);
        if (!labels.empty()) labels[0]->color = on ? LabelSelected : LabelNormal;
        // Hidden buttons are coloured too but take no place: with the second of three hidden, the
        // third gets place 1 of 2 and so the shape for the end of the row.
        place += button->Owner().ActiveSelf();
    }
}

void ChoiceButtons::Describe(Type<ChoiceButtons>& type) {
    FIELD(Buttons);
    FIELD(Pages);
    FIELD(Normal);
    FIELD(Selected);
    FIELD(Segments);
    FIELD(LabelNormal);
    FIELD(LabelSelected);
    FIELD(IconNormal);
    FIELD(IconSelected);
    FIELD(MultiSelect);
    FIELD(AllowNone);
    FIELD(Changed);
}
