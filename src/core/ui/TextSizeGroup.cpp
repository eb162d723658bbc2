/*
 * Gives a group of texts one common size, refitting only when a hash of what they show and their
 * room changes.
 */
#include "core/ui/TextSizeGroup.h"

#include <algorithm>

#include "engine/scenefile/SceneValue.h"

using namespace engine;

void TextSizeGroup::OnLateFrame(float) {
    // MaxSize and MinSize are not hashed; after changing them, call Fit.
    size_t state = 17;
    for (auto& text : Texts)
        if (text)
            state = StateOf(state, text->IsActiveAndEnabled(), text->text, text->Area().Width(), text->Area().Height(),
                            text->style.font, text->style.bold);
    if (state == lastState) return;
    lastState = state;
    Fit();
}

void TextSizeGroup::Fit() {
    float size = MaxSize;
    // The tightest text decides: best fits of 30 and 22 make both 22.
    for (auto& text : Texts)
        if (text && text->IsActiveAndEnabled()) size = std::min(size, text->BestFit(MinSize, MaxSize));
    for (auto& text : Texts) {
        if (!text) continue;
        text->style.size = size;
        text->style.minSize = std::min(MinSize, size);
    }
}

void TextSizeGroup::Describe(Type<TextSizeGroup>& type) {
    FIELD(Texts);
    FIELD(MaxSize);
    FIELD(MinSize);
}
