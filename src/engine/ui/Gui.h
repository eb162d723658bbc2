#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"

namespace engine {

struct GuiSize {
    float width = 0, height = 0, minWidth = 0, minHeight = 0;  // 0: as needed
    bool expandWidth = false, expandHeight = false;
};

// The immediate interface: called from OnInterface, once a frame, in window pixels (y down) over all canvases.
// Automatic places use the sizes of the frame before, remembered by component and order of the calls.
class Gui {
public:
    // Names: "label", "box", "button", "toggle", "textField", "button_box", "button_box_arial", "button_red",
    // "bottom", "window", "text", and what the game adds. An unknown name is logged once and reads as the default.
    struct Style {
        TextStyle text;
        SpritePtr background, hovered, pressed;
        Color textColor, textHovered, tint;
        Padding padding{8, 6, 8, 6};
    };
    static Style& GetStyle(std::string_view name);
    static Style ReadStyle(std::string_view name);  // from styles.json; throws SceneError
    static void SetScale(float pixelsPerUnit);      // styles are made for 1

    // In a place of its own.
    static bool Button(const Rect& area, std::string_view text, std::string_view style = "button");
    static void Label(const Rect& area, std::string_view text, std::string_view style = "label");
    static void Box(const Rect& area, std::string_view text = {}, std::string_view style = "box");
    static bool Toggle(const Rect& area, bool on, std::string_view text, std::string_view style = "toggle");
    static std::string TextField(const Rect& area, const std::string& text, int maxLength = 0,
                                 std::string_view style = "textField");
    static std::string TextArea(const Rect& area, const std::string& text, int maxLength = 0,
                                std::string_view style = "textField");
    static void DrawTexture(const Rect& area, const TexturePtr& texture, const Rect& uv = {0, 0, 1, 1});
    static void BeginGroup(const Rect& area);  // clips, and moves the origin
    static void EndGroup();

    // Placed automatically, within the groups below.
    using Size = GuiSize;
    static bool Button(std::string_view text, const Size& size = {}, std::string_view style = "button");
    static void Label(std::string_view text, const Size& size = {}, std::string_view style = "label");
    static void Box(std::string_view text, const Size& size = {}, std::string_view style = "box");
    static bool Toggle(bool on, std::string_view text, const Size& size = {}, std::string_view style = "toggle");
    static std::string TextField(const std::string& text, int maxLength = 0, const Size& size = {},
                                 std::string_view style = "textField");
    static std::string TextArea(const std::string& text, int maxLength = 0, const Size& size = {},
                                std::string_view style = "textField");
    static void BeginArea(const Rect& area, std::string_view style = {});
    static void EndArea();
    static void BeginHorizontal(const Size& size = {}, std::string_view style = {});
    static void EndHorizontal();
    static void BeginVertical(const Size& size = {}, std::string_view style = {});
    static void EndVertical();
    static glm::vec2 BeginScrollView(glm::vec2 position, const Size& size = {});  // returns the new position
    static void EndScrollView();
    static void Space(float pixels);
    static void FlexibleSpace();
    static Rect LastRect();  // of the control before, in the present group

    static void SetNextName(std::string name);  // of the text field that follows
    static void Focus(std::string_view name);
    static std::string FocusedName();

    static Color color, contentColor;       // multiply everything, or texts alone; white again for each component
    static int depth;                       // lower: nearer; 0 again for each component
    static std::optional<TextAlign> align;  // instead of the style's

    // For the frame loop.
    static void Draw();
    static bool Blocks(glm::vec2 pixel);  // a control of the frame before is there
    static bool HasKeyboard();
    static void Reset();
    static void ResetLook();  // before each component's calls
};

}  // namespace engine
