#pragma once
#include <glm/glm.hpp>

#include "core/ui/UIDensity.h"
#include "engine/ui/Layout.h"

// Shapes something for the density in force: when it is enabled, and whenever that changes.
class DensityComponent : public engine::Component {
public:
    virtual void Apply() = 0;
    void OnEnabled() override;
    void OnDisabled() override { listening = {}; }
    void OnFrame(float) override {
        if (applied != UIDensity::Current()) Apply();
    }

protected:
    // Remembers the mode; true for the compact one.
    bool TakeMode();
    std::optional<UIDensityMode> applied;

private:
    engine::Subscription listening;
};

// Gives the canvas of its object the height that the theme has for the density.
class DensityCanvasScaler : public DensityComponent {
public:
    void Apply() override;
    static void Describe(engine::Type<DensityCanvasScaler>&) {}
};

class DensityAnchors : public DensityComponent {
public:
    engine::Ref<engine::RectTransform> Target;
    glm::vec2 RegularMin{0}, RegularMax{0}, RegularOffsetMin{0}, RegularOffsetMax{0};
    glm::vec2 CompactMin{0}, CompactMax{0}, CompactOffsetMin{0}, CompactOffsetMax{0};
    void Apply() override;
    static void Describe(engine::Type<DensityAnchors>& type);
};

// Sizes of the layout element on its object, and columns of the grid there.
class DensityLayoutElement : public DensityComponent {
public:
    // Below 0: no wish; a height below 0 and no columns leave what the scene has.
    float RegularPreferredWidth = -1, RegularFlexibleWidth = -1, RegularHeight = -1;
    float CompactPreferredWidth = -1, CompactFlexibleWidth = -1, CompactHeight = -1;
    int RegularGridColumns = 0, CompactGridColumns = 0;
    void Apply() override;
    static void Describe(engine::Type<DensityLayoutElement>& type);
};

// One of two neighbours that share their parent's width: the side panel, or what is left of it.
class DensitySplit : public DensityComponent {
public:
    enum class Side { Left, Right };
    Side PanelSide = Side::Left;
    void Apply() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<DensitySplit>& type);

private:
    float ParentWidth() const;
    float appliedParentWidth = 0;
};
inline std::vector<std::string_view> NamesOf(DensitySplit::Side) { return {"left", "right"}; }

// Shows its target in one mode only.
class DensityVisibility : public DensityComponent {
public:
    engine::Ref<engine::SceneObject> Target;
    UIDensityMode ShowIn = UIDensityMode::Regular;
    void Apply() override {
        if (Target) Target->SetActive(UIDensity::Current() == ShowIn);
    }
    void OnFrame(float) override { Apply(); }  // whatever else switches the target
    static void Describe(engine::Type<DensityVisibility>& type);
};
