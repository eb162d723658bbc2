#pragma once
#include "engine/ui/Layout.h"

// Is as high as another rectangle.
class CopyHeight : public engine::Component {
public:
    engine::Ref<engine::RectTransform> objectToCopy;
    float maxHeight = 0;  // 0: no limit
    void OnFrame(float) override;
    static void Describe(engine::Type<CopyHeight>& type);
};

// Stacks its children downward at the sideways places they have, and is as high as they are together. For lists where a
// ColumnLayout would take the width over.
class LayoutChildren : public engine::Component {
public:
    float padding = 0;  // after each child
    void PositionObjects();
    void OnEnabled() override { PositionObjects(); }
    void OnLateFrame(float) override { PositionObjects(); }
    static void Describe(engine::Type<LayoutChildren>& type);
};

// Gives its rectangle the size of its content, and tells that to the layout element beside it. Unlike a ContentFitter
// it can add up what the children really measure.
class ChildContentSizeFitter : public engine::Widget {
public:
    enum class FitMode { Unconstrained, MinSize, PreferredSize, SumOfChildren };
    FitMode horizontalFit = FitMode::Unconstrained, verticalFit = FitMode::Unconstrained;
    std::vector<engine::Ref<engine::SceneObject>> ignoreObjects;  // left out of the sum
    float extraPadding = 0;
    glm::vec2 minimumSize{0};

    void ForceUpdate();  // now, rather than in this frame's layout

    void Arrange(engine::Axis axis) override;
    bool DependsOnChildren() const override { return true; }
    size_t LayoutState() override;
    static void Describe(engine::Type<ChildContentSizeFitter>& type);

private:
    float SumOfChildren(engine::Axis axis) const;
    float Wanted(engine::Axis axis, FitMode mode) const;
};
inline std::vector<std::string_view> NamesOf(ChildContentSizeFitter::FitMode) {
    return {"none", "min", "preferred", "sum"};
}
