#pragma once
#include "engine/base/Signal.h"
#include "engine/render/Texture.h"
#include "engine/ui/Text.h"

// Small components that keep screens usable in every shape of the window.

// Fits the cards of the grid on its object to a viewport: so many rows as high as that allows, in columns that reach
// its full width.
class ResponsiveGrid : public engine::Component {
public:
    engine::Ref<engine::RectTransform> Viewport;
    int Rows = 2;
    float CaptionHeight = 0;  // of each cell, below the card

    int Columns() const { return columns; }
    void Apply();
    void OnEnabled() override { Apply(); }
    void OnFrame(float) override {
        if (Viewport && Viewport->Size() != lastSize) Apply();
    }
    static void Describe(engine::Type<ResponsiveGrid>& type);

private:
    glm::vec2 lastSize{0};
    int columns = 1;
};

// Shows its target while its own rectangle is wide enough.
class WidthVisibility : public engine::Component {
public:
    engine::Ref<engine::SceneObject> Target;
    float MinWidth = 1200;
    void OnEnabled() override { OnRectChanged(); }
    void OnRectChanged() override {
        if (Target) Target->SetActive(Owner().rect->Width() >= MinWidth);
    }
    static void Describe(engine::Type<WidthVisibility>& type);
};

// Begins where its target ends, plus a gap. Both have the same parent.
class RightOf : public engine::Component {
public:
    engine::Ref<engine::RectTransform> Target;
    float Gap = 40;
    void OnLateFrame(float) override;
    static void Describe(engine::Type<RightOf>& type);

private:
    float lastRight = NAN;
};

// Is drawn smaller when it is wider than its parent; its layout width stays.
class ShrinkToFitWidth : public engine::Component {
public:
    void OnLateFrame(float) override;
    static void Describe(engine::Type<ShrinkToFitWidth>&) {}
};

// The RawImage of its object covers its rectangle without distortion, cropped on one axis.
class AspectFill : public engine::Component {
public:
    glm::vec2 Focus{0.5f, 0.5f};  // the part that is kept, from the top left
    void OnLateFrame(float) override;
    static void Describe(engine::Type<AspectFill>& type);
};

// A box of fixed shape at its parent's left, between margins above and below.
class AspectFitMaxWidth : public engine::Component {
public:
    float AspectRatio = 0.714f, Left = 60, Top = 50, Bottom = 50;
    float MaxWidthFraction = 0.5f;  // of the parent's width, Left included
    void OnLateFrame(float) override;
    static void Describe(engine::Type<AspectFitMaxWidth>& type);
};

// A row of a list that is as high as a cell elsewhere is wide.
class RowHeightFromCell : public engine::Widget {
public:
    engine::Ref<engine::RectTransform> Cell;
    float Extra = 0, MaxHeight = 364;
    Lengths LayoutLengths(engine::Axis axis) override;
    int LayoutPriority() const override { return 2; }
    size_t LayoutState() override { return engine::StateOf(Cell ? Cell->Width() : -1, Extra, MaxHeight); }
    static void Describe(engine::Type<RowHeightFromCell>& type);
};

// The canvas of its object shows the whole reference area on narrow screens, and a mean of width and height on others.
class MatchOrExpandCanvas : public engine::Component {
public:
    void OnCreated() override { OnFrame(0); }
    void OnFrame(float) override;
    static void Describe(engine::Type<MatchOrExpandCanvas>&) {}
};

// Fades its object in, and lets a panel grow to its size, whenever it is enabled.
class PopIn : public engine::Component {
public:
    engine::Ref<engine::RectTransform> Panel;
    float Duration = 0.14f, StartScale = 0.96f;  // real seconds
    void OnEnabled() override;
    void OnFrame(float) override;
    void OnDisabled() override { Show(1); }
    static void Describe(engine::Type<PopIn>& type);

private:
    void Show(float part);
    float elapsed = 0;
};

// Tells a horizontal swipe over it: +1 to the left, -1 to the right.
class SwipeArea : public engine::Component {
public:
    float MinDistance = 80;  // canvas units
    engine::Signal<int> Swiped;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent&) override {}
    void OnEndDrag(engine::PointerEvent& event) override;
    static void Describe(engine::Type<SwipeArea>& type);

private:
    glm::vec2 start{0};
};
