#pragma once
#include <functional>
#include <string>

#include "engine/Input.h"
#include "engine/text/TextLayout.h"

namespace engine {

class DrawList;

// A text under edit: its caret and selection, and what keys and the pointer do to them. Positions count characters
// (code points), points lie in the text's box, y down.
class TextEditor {
public:
    // What the text is edited in. Given anew with each call, as the owner's fields may change at any time.
    struct Field {
        TextStyle style;
        glm::vec2 box{0};
        int limit = 0;  // characters; 0: none
        bool multiLine = false, readOnly = false;
        bool secret = false;                    // shown as stars, and never copied
        std::function<bool(char32_t)> accepts;  // none: everything
        Color caretColor{0.78f, 0.90f, 0.98f, 1}, selectionColor{0.30f, 0.48f, 0.62f, 0.8f};
    };

    std::string Value() const;
    void Set(std::string_view text);              // caret and selection stay as far as the text reaches
    std::string Shown(const Field& field) const;  // with what an input method composes at the caret

    int Caret() const { return caret; }
    int SelectionStart() const { return std::min(caret, anchor); }
    int SelectionEnd() const { return std::max(caret, anchor); }
    void Select(int from, int to);
    void SelectAll() { Select(0, int(characters.size())); }

    // Enter writes only into a field of several lines. True when the text changed.
    bool OnStroke(const Input::Stroke& stroke, const Field& field);
    // The second click selects a word, the third everything.
    void OnPress(glm::vec2 point, int clickCount, const Field& field);
    void OnDrag(glm::vec2 point, const Field& field);
    // Once a frame while it has the keyboard: takes what is being composed, and scrolls to the caret.
    void Update(const Field& field);
    void Leave();  // the keyboard went elsewhere

    glm::vec2 Shift() const { return shift; }  // how a text that is longer than its box is moved: right and down
    Rect CaretArea(const Field& field) const;  // shifted
    // Selection and caret, to be drawn before the text. `topLeft`: the box's corner in the list's space.
    void Draw(DrawList& list, glm::vec2 topLeft, const Field& field) const;

private:
    std::shared_ptr<const TextLayout> Laid(const Field& field) const;
    static Rect Place(const TextLayout& laid, int position, const Field& field);
    static int Nearest(const TextLayout& laid, float x, const TextLayout::Line& line, const Field& field);
    int ShownCaret() const;
    int At(glm::vec2 point, const Field& field) const;
    int AboveOrBelow(int lines, const Field& field) const;
    int NextWord(int from, int step) const;
    int EndOfWord(int from, int step) const;
    void MoveTo(int position, bool select);
    bool Insert(std::string_view text, const Field& field);
    bool Erase(int from, int to);

    std::u32string characters, composed;
    int caret = 0, anchor = 0, composedCaret = 0;
    glm::vec2 shift{0};
    double moved = 0;  // when the caret did; it blinks from there
};

}  // namespace engine
