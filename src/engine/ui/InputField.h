#pragma once
#include "engine/ui/Controls.h"

namespace engine {

// A text that the player edits. Positions count characters (code points).
class InputField : public Selectable {
public:
    Signal<std::string> changed;      // after every edit
    Signal<std::string> submitted;    // Enter, in a field of one line
    Signal<std::string> ended;        // Enter, Escape, or the keyboard went elsewhere
    Ref<engine::Text> textComponent;  // none set: the child "Text"
    Ref<Graphic> placeholder;         // none set: the child "Placeholder"; shown while the field is empty
    enum class Content { Any, Integer, Decimal, Alphanumeric, Name, Email, Password };
    Content content = Content::Any;
    int limit = 0;  // characters; 0: none
    bool multiLine = false;
    bool readOnly = false;
    Color caretColor{0.78f, 0.90f, 0.98f, 1}, selectionColor{0.30f, 0.48f, 0.62f, 0.8f};

    const std::string& Value() const { return value; }
    void Set(std::string text, bool notify = true);
    bool IsFocused() const { return HasFocus(); }
    void Activate();  // takes the keyboard, with everything selected
    void Deactivate();

    int Caret() const { return caret; }
    int SelectionStart() const { return std::min(caret, anchor); }
    int SelectionEnd() const { return std::max(caret, anchor); }
    void Select(int from, int to);

    bool TakesText() const override { return true; }
    bool OnStroke(const Input::Stroke& stroke) override;
    void OnFocusChanged(bool focused) override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerClick(PointerEvent&) override {}
    void OnDrag(PointerEvent& event) override;
    void OnCreated() override;
    void OnLateFrame(float seconds) override;
    void Draw(DrawList& list) override;
    static void Describe(Type<InputField>& type);

private:
    void Show();
    void Insert(std::u32string_view text);
    void Erase(int from, int to);
    void MoveTo(int position, bool select);
    void Edited();
    bool Accepts(char32_t character) const;
    int Word(int from, int step) const;
    int Vertical(int lines);
    int Nearest(float x, const TextLayout::Line& line);
    int At(glm::vec2 pixel);
    Rect CaretArea(int position);  // in the text's box, y down
    void KeepCaretVisible();

    std::string value;
    std::u32string characters;
    int caret = 0, anchor = 0;
    float blink = 0;
    bool caretMoved = false;
};

}  // namespace engine
