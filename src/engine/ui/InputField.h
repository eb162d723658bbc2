#pragma once
#include "engine/ui/Controls.h"
#include "engine/ui/TextEditor.h"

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
    int limit = 254;  // characters, as many as an address may have; 0: none
    bool multiLine = false;
    bool readOnly = false;
    bool selectsAll = false;  // also when a press gives it the keyboard: for what is replaced rather than mended
    Color caretColor{0.78f, 0.90f, 0.98f, 1}, selectionColor{0.30f, 0.48f, 0.62f, 0.8f};

    const std::string& Value() const { return value; }
    void Set(std::string text, bool notify = true);
    bool IsFocused() const { return HasFocus(); }
    void Activate();  // takes the keyboard, with everything selected, as Tab does
    void Deactivate();

    int Caret() const { return editor.Caret(); }
    int SelectionStart() const { return editor.SelectionStart(); }
    int SelectionEnd() const { return editor.SelectionEnd(); }
    void Select(int from, int to) { editor.Select(from, to); }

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
    bool Accepts(char32_t character) const;
    TextEditor::Field Field() const;
    std::optional<glm::vec2> InText(glm::vec2 pixel) const;  // from the text's top left

    std::string value;
    TextEditor editor;
    bool isNew = false;  // the keyboard has just come
};

}  // namespace engine
