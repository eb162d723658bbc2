/*
 * Registers the text style fields of a component type in one go, so that a scene file can set them
 * like the component's own. T must have a member `style` of type TextStyle.
 */
#pragma once
#include "engine/scenefile/SceneValue.h"
#include "engine/text/TextLayout.h"

namespace engine {

// The fields of a component's `style`, under their own names.
template <class T>
void DescribeStyle(Type<T>& type) {
    const auto field = [&type](const char* name, auto member) {
        // The stored reader copies `member` because it outlives this call; `type` is needed only
        // while the fields are registered.
        type.Field(name, [member](T& component, const SceneValue& value) { Read(value, component.style.*member); });
    };
    field("font", &TextStyle::font);
    field("size", &TextStyle::size);
    field("minSize", &TextStyle::minSize);
    field("bold", &TextStyle::bold);
    field("italic", &TextStyle::italic);
    field("wrap", &TextStyle::wrap);
    field("align", &TextStyle::align);
    field("vertical", &TextStyle::vertical);
    field("lineSpacing", &TextStyle::lineSpacing);
    field("outline", &TextStyle::outline);
    field("outlineColor", &TextStyle::outlineColor);
    field("shadow", &TextStyle::shadow);
    field("language", &TextStyle::language);
    field("tags", &TextStyle::tags);
    field("laterParagraphs", &TextStyle::laterParagraphs);
}

}  // namespace engine
