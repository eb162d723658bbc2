/*
 * Reads the looks of immediate controls from the "immediate" table of the styles and draws a
 * control's back and text with them. GetStyle looks in the shared state first and calls ReadStyle
 * for a name it does not know yet, so a name is read once and then kept. Text measures are kept
 * unscaled and multiplied by the state's scale at drawing, so a new scale needs no new reading.
 */
#include "engine/base/Log.h"
#include "engine/scenefile/SceneContext.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenefile/Styles.h"
#include "engine/ui/GuiState.h"

namespace engine {
namespace gui {

TextStyle Scaled(const Gui::Style& style) {
    TextStyle text = style.text;
    text.size *= state.scale;
    text.minSize *= state.scale;
    text.outline *= state.scale;
    text.shadow *= state.scale;
    // An alignment set for the moment in Gui goes before the style's own.
    text.align = Gui::align.value_or(text.align);
    return text;
}

void DrawStyled(const Rect& area, std::string_view text, const Gui::Style& style, bool over, bool down) {
    DrawList& list = List();
    // Pressed goes before hovered, and a state without a picture falls through: a control that is
    // held down but has no pressed picture shows the hovered one if the pointer is over it, else
    // the background.
    const SpritePtr& back = down && style.pressed   ? style.pressed
                            : over && style.hovered ? style.hovered
                                                    : style.background;
    if (back) list.Sliced(*back, Up(area), style.tint * Gui::color, 1 / state.scale);
    if (text.empty()) return;
    const Rect inner = Inside(area, style.padding);
    const auto picture = TextPicture::Make(text, Scaled(style), {inner.w, inner.h}, 1);
    const Rect up = Up(inner);
    list.Text(*picture, {up.x, up.y + up.h},
              (over ? style.textHovered : style.textColor) * Gui::color * Gui::contentColor);
}

}  // namespace gui

using namespace gui;

Gui::Style Gui::ReadStyle(std::string_view name) {
    Gui::Style style;
    const Json& all = Styles::Table("immediate");
    auto entry = all.find(name);
    if (entry == all.end()) {
        Log::Warning("styles.json: there is no immediate style \"{}\"", name);
        // An unknown name takes the look of "label"; without that entry the plain defaults are
        // left.
        if (entry = all.find("label"); entry == all.end()) return style;
    }
    SceneContext context;
    for (auto& [key, field] : entry->items()) {
        const SceneValue value(&field, context, "styles.json: immediate: " + std::string(name) + "." + key);
        // Tells whether the key was the wanted one, so the chain below stops at the first match
        // and Refuse is reached only by a key that matches none.
        const auto with = [&, &key = key](std::string_view wanted, auto& target) {
            if (key == wanted) Read(value, target);
            return key == wanted;
        };
        if (!(with("font", style.text.font) || with("size", style.text.size) || with("bold", style.text.bold) ||
              with("align", style.text.align) || with("vertical", style.text.vertical) ||
              with("color", style.textColor) || with("hoveredColor", style.textHovered) || with("tint", style.tint) ||
              with("padding", style.padding) || with("background", style.background) ||
              with("hovered", style.hovered) || with("pressed", style.pressed)))
            value.Refuse("there is no such field");
    }
    // Waits for the end of the loop, as the keys may come in any order.
    if (!entry->contains("hoveredColor")) style.textHovered = style.textColor;
    return style;
}

Gui::Style& Gui::GetStyle(std::string_view name) {
    auto found = state.styles.find(name);
    if (found != state.styles.end()) return found->second;
    // The entry exists before it is read, so a style that fails stays known and its error is
    // logged once, not at each use.
    Style& style = state.styles[std::string(name)];
    try {
        style = ReadStyle(name);
    } catch (const SceneError& error) {
        Log::Error("{}", error.what());
    }
    return style;
}

// Kept above 0, since DrawStyled divides by it.
void Gui::SetScale(float pixelsPerUnit) { state.scale = std::max(pixelsPerUnit, 0.1f); }

}  // namespace engine
