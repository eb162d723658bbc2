/*
 * Picks a button's sprite by its place in a joined row, and reads the set from a scene value.
 */
#include "core/ui/SegmentSprites.h"

#include "engine/scenefile/SceneValue.h"

using namespace engine;

const SpritePtr& SegmentSprites::Get(bool selected, int index, int count) const {
    // A lone button gets the middle shape too, as do those between the ends.
    if (count < 2 || (index > 0 && index < count - 1)) return selected ? SelectedMiddle : NormalMiddle;
    if (index == 0) return selected ? SelectedFirst : NormalFirst;
    return selected ? SelectedLast : NormalLast;
}

void Read(const SceneValue& value, SegmentSprites& target) {
    std::vector<SpritePtr> six;
    engine::Read(value, six);
    if (six.size() != 6) value.Refuse("segments are six sprites: first, middle and last, then the same selected");
    // The list's order is the order of the struct's fields.
    target = {six[0], six[1], six[2], six[3], six[4], six[5]};
}
