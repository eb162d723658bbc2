/*
 * Connects a text editor to the component that shows its text and to the signals the game listens
 * to. Strokes and presses go to the editor together with a Field, a fresh description of the box,
 * limits and style; when a stroke changed the text, Set copies it into value, shows it and tells
 * the listeners. While the field has the keyboard, each late frame updates the editor and shows
 * its text and shift again, and Draw lays the editor's part over the text.
 */
#include "engine/ui/InputField.h"

#include <utility>

#include "engine/App.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/DrawList.h"

namespace engine {

void InputField::OnCreated() {
    // References set in the scene stay; the child names are only tried for those left empty.
    if (!textComponent)
        if (auto* child = Owner().Child("Text")) textComponent = child->Get<engine::Text>();
    if (!placeholder)
        if (auto* child = Owner().Child("Placeholder")) placeholder = child->Get<Graphic>();
    if (textComponent) {
        textComponent->style.tags = false;
        textComponent->style.wrap = multiLine;
        textComponent->clips = true;
    }
    Show();
}

void InputField::Set(std::string text, bool notify) {
    // The same text again ends here, so it raises no signal, whoever set it.
    if (text == value) return;
    value = std::move(text);
    // An edit that came through OnStroke is in the editor already; only a text from outside has to
    // be handed over.
    if (editor.Value() != value) editor.Set(value);
    Show();
    if (notify) Guarded(Owner().name, [&] { changed(value); });
}

void InputField::Show() {
    const std::string shown = editor.Shown(Field());
    // Goes by what the editor shows, not by value.
    if (placeholder) placeholder->SetEnabled(shown.empty());
    if (!textComponent) return;
    textComponent->text = shown;
    textComponent->shift = editor.Shift();
}

TextEditor::Field InputField::Field() const {
    TextEditor::Field field;
    if (textComponent) {
        field.style = textComponent->style;
        field.box = textComponent->Area().Size();
    }
    field.limit = limit;
    field.multiLine = multiLine;
    field.readOnly = readOnly;
    field.secret = content == Content::Password;
    // Holds this field by its address, so a Field must not outlive it; here each is made for the
    // call or frame at hand.
    field.accepts = [this](char32_t c) { return Accepts(c); };
    field.caretColor = caretColor;
    field.selectionColor = selectionColor;
    return field;
}

void InputField::Activate() {
    Focus();
    editor.SelectAll();
}

void InputField::Deactivate() {
    if (HasFocus()) Pointer::Get().Focus(nullptr);
}

// Judges one character against the text as it stands before the edit. In a decimal field that
// holds "1.5" a further point is refused, and a minus passes only while the selection starts at
// position 0.
bool InputField::Accepts(char32_t c) const {
    const bool digit = c >= '0' && c <= '9';
    const bool letter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
    switch (content) {
        case Content::Integer:
            return digit || (c == '-' && SelectionStart() == 0);
        case Content::Decimal:
            return digit || (c == '-' && SelectionStart() == 0) || (c == '.' && value.find('.') == value.npos);
        case Content::Alphanumeric:
            return digit || letter;
        case Content::Name:
            return c != '<' && c != '>';
        case Content::Email:
            return digit || letter || std::u32string_view(U"@._-+").find(c) != std::u32string_view::npos;
        default:
            return true;
    }
}

bool InputField::OnStroke(const Input::Stroke& stroke) {
    const bool isEnter = stroke.key == Key::Enter || stroke.key == Key::KeypadEnter;
    // Tab is left unused, for the caller to deal with.
    if (stroke.key == Key::Tab) return false;
    if (stroke.key == Key::Escape || (isEnter && !multiLine)) {
        Deactivate();  // first, as the handler of a chat line takes the keyboard again
        if (isEnter) Guarded(Owner().name, [&] { submitted(value); });
        return true;
    }
    if (editor.OnStroke(stroke, Field())) Set(editor.Value());
    return true;  // what is typed is no command to the game
}

// Gaining the keyboard selects everything. Losing it raises ended even when nothing was edited,
// after the editor has left and the text is shown, so a handler finds the field at rest.
void InputField::OnFocusChanged(bool focused) {
    isNew = focused;
    if (focused) return editor.SelectAll();
    editor.Leave();
    Show();
    Guarded(Owner().name, [&] { ended(value); });
}

// Turns y around, as the editor measures down from the text's top: with a rectangle from y -15 to
// 15, a local y of 10 becomes 5. Empty without a text component or when the pixel does not meet
// its plane.
std::optional<glm::vec2> InputField::InText(glm::vec2 pixel) const {
    const auto local = textComponent ? textComponent->Area().FromScreen(pixel) : std::nullopt;
    if (!local) return {};
    const Rect r = textComponent->Area().LocalRect();
    return glm::vec2(local->x - r.x, r.y + r.h - local->y);
}

void InputField::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    if (event.button != MouseButton::Left || !IsInteractable()) return;
    // The exchange stands first so that the first press uses up isNew in either case. With
    // selectsAll that press leaves the selection made on focus alone; without it the press goes on
    // to place the caret.
    if (std::exchange(isNew, false) && selectsAll) return;
    if (const auto point = InText(event.position)) editor.OnPress(*point, event.clickCount, Field());
}

void InputField::OnDrag(PointerEvent& event) {
    if (!IsPressed()) return;
    if (const auto point = InText(event.position)) editor.OnDrag(*point, Field());
}

void InputField::OnLateFrame(float seconds) {
    Selectable::OnLateFrame(seconds);
    if (!HasFocus() || !textComponent) return;
    const TextEditor::Field field = Field();
    editor.Update(field);
    Show();
    const RectTransform& box = textComponent->Area();
    const Rect r = box.LocalRect(), caret = editor.CaretArea(field);
    // Two opposite corners of the caret go to the screen, so the system knows where text is being
    // entered.
    const glm::vec2 top = box.ToScreen({r.x + caret.x, r.y + r.h - caret.y}),
                    bottom = box.ToScreen({r.x + caret.x + caret.w, r.y + r.h - caret.y - caret.h});
    App::Get().SetTextInputArea({top.x, top.y, bottom.x - top.x, bottom.y - top.y});
}

void InputField::Draw(DrawList& list) {
    if (!HasFocus() || !textComponent) return;
    // Drawn in the text's own rectangle, which is this one's or a child's.
    const RectTransform& box = textComponent->Area();
    const Rect r = box.LocalRect();
    const glm::vec3 move = &box == &Area() ? glm::vec3(0) : box.GetTransform().LocalPosition();
    const int kept = list.clip;
    // Two units wider on each side, so that a caret at the very edge of the text is not cut.
    list.clip = list.PushClip({move.x + r.x - 2, move.y + r.y, r.w + 4, r.h});
    editor.Draw(list, {move.x + r.x, move.y + r.y + r.h}, Field());
    list.clip = kept;
}

// The names stand in the order of Content; a new kind needs its name at the same place.
inline std::vector<std::string_view> NamesOf(InputField::Content) {
    return {"any", "integer", "decimal", "alphanumeric", "name", "email", "password"};
}

void InputField::Describe(Type<InputField>& type) {
    DescribeControl(type);
    FIELD(textComponent);
    FIELD(placeholder);
    FIELD(content);
    FIELD(limit);
    FIELD(multiLine);
    FIELD(readOnly);
    FIELD(selectsAll);
    FIELD(caretColor);
    FIELD(selectionColor);
    // Set without notice, so that loading a scene does not raise changed.
    type.Field("value", [](InputField& field, const SceneValue& value) { field.Set(value.String(), false); });
    FIELD(changed);
    FIELD(submitted);
    FIELD(ended);
}

}  // namespace engine
