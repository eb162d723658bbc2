#pragma once
#include "engine/ui/Sprite.h"

namespace engine {
class SceneValue;
}

// The shapes of buttons that are joined to a row. In scene files a list of the six.
struct SegmentSprites {
    engine::SpritePtr NormalFirst, NormalMiddle, NormalLast, SelectedFirst, SelectedMiddle, SelectedLast;

    bool IsSet() const { return NormalMiddle && SelectedMiddle; }
    const engine::SpritePtr& Get(bool selected, int index, int count) const;
};
void Read(const engine::SceneValue& value, SegmentSprites& target);
