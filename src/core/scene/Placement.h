#pragma once
#include "engine/render/Camera.h"
#include "engine/text/TextMesh.h"

// Components that keep objects of the world in place on the screen, or beside a text.

// A PlaneRenderer's object that fills a camera's view.
class StretchToFill : public engine::Component {
public:
    enum class ScaleMode { Stretch, MaintainAspectRatio };
    engine::Ref<engine::Camera> targetCamera;  // none: the one above it, else the main camera
    float targetAspectRatio = 16.f / 9;
    ScaleMode scaleMode = ScaleMode::MaintainAspectRatio;  // what is too much is cut by the view's edges
    void UpdateScale();
    void OnStart() override;
    void OnFrame(float) override { UpdateScale(); }
    static void Describe(engine::Type<StretchToFill>& type);
};
inline std::vector<std::string_view> NamesOf(StretchToFill::ScaleMode) { return {"stretch", "keep"}; }

// Sticks to edges of the main camera's view, at the distance that its local z gives; the middle where none is chosen.
class AlignWithCornerOfScreen : public engine::Component {
public:
    bool alignToTop = false, alignToBottom = false, alignToLeft = false, alignToRight = false;
    void OnCreated() override { OnFrame(0); }
    void OnFrame(float) override;
    static void Describe(engine::Type<AlignWithCornerOfScreen>& type);
};

// Moves its object along world x to a fixed distance from one side of the screen, whenever that changes its size.
class ScreenAnchor : public engine::Component {
public:
    enum class AnchorSide { Left, Right };
    engine::Ref<engine::Camera> targetCamera;  // none: "World Camera", else the main camera
    AnchorSide side = AnchorSide::Left;
    float offset = 0.05f;             // of the view's width
    bool matchCameraRotation = true;  // false: as if the camera looked along world z
    void UpdatePosition();
    void OnStart() override { UpdatePosition(); }
    void OnLateFrame(float) override;
    static void Describe(engine::Type<ScreenAnchor>& type);

private:
    glm::vec2 lastScreen{0};
};
inline std::vector<std::string_view> NamesOf(ScreenAnchor::AnchorSide) { return {"left", "right"}; }

// Lies at the top of a text, or of its second paragraph, along world z.
class TextAlignToTop : public engine::Component {
public:
    engine::Ref<engine::TextMesh> textMesh;
    bool continuousUpdate = true;
    float offset = 0;
    bool alignToSecondParagraph = false;
    void Align();
    void OnStart() override { Align(); }
    void OnLateFrame(float) override {
        if (continuousUpdate) Align();
    }
    static void Describe(engine::Type<TextAlignToTop>& type);
};

// Indents a text after its first paragraph.
class TextParagraphMargin : public engine::Component {
public:
    engine::Ref<engine::TextMesh> textMesh;
    float secondParagraphMargin = 20;  // text units
    void OnLateFrame(float) override {
        if (textMesh) textMesh->style.laterParagraphs = secondParagraphMargin;
    }
    static void Describe(engine::Type<TextParagraphMargin>& type);
};
