#pragma once
#include <list>
#include <memory>
#include <string>
#include <vector>

#include "engine/ui/Canvas.h"
#include "presentation/BasicCard.h"

class CardFaces;

// A place of the interface where a real card shows, such as a cell of the deck builder's grid. Scrolls, fades and moves
// like everything there. Its canvas must be one of a camera.
class CardFaceSlot : public engine::Component {
public:
    engine::Ref<engine::Camera> Camera;  // the card camera that draws it; without one nothing shows

    void Show(int card);  // a card id; 0: none
    void Hide() { Show(0); }
    void SetTint(const engine::Color& tint) { Tint = tint; }
    int Card() const { return card; }

    // What it wants shown: 0 when it can't or needn't be drawn.
    int Wanted() const { return canDraw && Camera ? card : 0; }

    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override { foundParents = false; }
    static void Describe(engine::Type<CardFaceSlot>& type);

private:
    friend class CardFaces;
    void FindParents();
    engine::Rect Pixels() const;  // of the window, y down
    engine::RectMask* Clip();
    float Alpha();

    engine::Color Tint;
    int card = 0;
    bool canDraw = false, foundParents = false;
    engine::Ref<engine::RectMask> clip;
    std::vector<engine::Ref<engine::CanvasGroup>> groups;
    struct Face;
    std::shared_ptr<Face> face;
};

// Gives the slots on the screen their cards and keeps those in place. A face is made anew for a few slots a frame only;
// one that went out of sight waits for a while in case it comes back.
class CardFaces : public engine::Component {
public:
    engine::Ref<engine::Camera> BaseCamera, UICamera;      // of the interface; the latter, if any, follows the former
    std::vector<engine::Ref<engine::Camera>> CardCameras;  // each draws the lowest of its layers
    std::vector<engine::Ref<engine::SceneObject>> HideCardsOverUI;  // while one shows, only the first camera draws
    int BuildsPerFrame = 3;
    int KeepIdle = 24;

    void OnCreated() override;
    void OnLateFrame(float) override;
    void OnInterface() override;  // the last step before cameras draw
    void OnDestroyed() override;
    static void Describe(engine::Type<CardFaces>& type);

private:
    friend class CardFaceSlot;
    using Face = CardFaceSlot::Face;
    void FollowLanguage();
    void Release(CardFaceSlot& slot);
    std::shared_ptr<Face> TakeIdle(int card);
    std::shared_ptr<Face> Create();
    void SyncCameras() const;
    void PlaceFace(CardFaceSlot& slot, int layer) const;

    static inline std::vector<CardFaceSlot*> Slots;  // those that are enabled
    static inline engine::Ref<CardFaces> instance;
    std::list<std::shared_ptr<Face>> idle;  // oldest first
    engine::Ref<engine::SceneObject> holder;
    std::string language;  // of the texts on the faces
};
