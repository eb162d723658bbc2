#pragma once
#include "engine/scene/SceneObject.h"

// A panel that lies over the deck builder, on a backdrop that fills the window. Its button, Escape and a tap beside it
// close it.
class DeckSheet : public engine::Component {
public:
    bool IsOpen() const { return Owner().ActiveSelf(); }
    void Open();
    void Hide();
    void OnPointerClick(engine::PointerEvent& event) override;
    // The open one that lies on top, or null.
    static DeckSheet* Top(const engine::SceneObject& sheets);

protected:
    template <class T>
    static void DescribeSheet(engine::Type<T>& type) {
        CALL(Hide);
    }
};
