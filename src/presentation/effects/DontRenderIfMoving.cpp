/*
 * Keeps the owner's image, button and first-level children off while a tween moves one of the
 * watched objects, checking afresh each frame.
 */
#include "presentation/effects/DontRenderIfMoving.h"

#include <algorithm>

#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphic.h"
#include "tween/sTween.h"

using namespace engine;

void DontRenderIfMoving::OnFrame(float) {
    const bool isStill = std::ranges::none_of(objectsToCheck, &sTween::IsMoving);
    if (auto* image = Get<Image>()) image->SetEnabled(isStill);
    if (auto* button = Get<Button>()) button->SetEnabled(isStill);
    // The list dates from OnCreated, so children added later are not switched.
    for (auto& child : children)
        if (child) child->SetActive(isStill);
}

void DontRenderIfMoving::Describe(Type<DontRenderIfMoving>& type) { FIELD(objectsToCheck); }
