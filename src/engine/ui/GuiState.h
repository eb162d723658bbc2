#pragma once
#include <map>

#include "engine/ui/DrawList.h"
#include "engine/ui/Gui.h"
#include "engine/ui/TextEditor.h"

// What the parts of Gui share, and nobody else.
namespace engine::gui {

constexpr float SPACING = 4;

// A call is known from frame to frame by the group around it and by its place among the calls of its kind there. So a
// label that joins moves neither the text field nor the group behind it.
using Id = size_t;
enum class Kind { Group, Press, Edit, Count };
enum class Flow { Free, Row, Column };

// What a group held in the frame before.
struct Content {
    glm::vec2 size{0};
    int flexible = 0;    // spaces that share the room along the line
    int stretching = 0;  // controls that do when there is no such space
    bool known = false;
};

struct Group {
    Flow flow = Flow::Free;
    Id id = 0;
    int calls[size_t(Kind::Count)]{};
    Rect area;     // window pixels, y down
    Rect visible;  // what is not clipped
    Padding padding;
    Content before, now;
    Content rowBefore, columnBefore;  // the last row and column inside: how large a new one will be, most likely
    float at = 0;                     // along the line
    Rect last;
    bool hidden = false;  // its sizes are not known yet
};

struct Control {
    Rect area;
    int depth;
};

struct State {
    long frame = -1;
    const Component* owner = nullptr;
    std::vector<Group> groups;
    std::map<Id, Content> contents, contentsBefore;
    std::vector<Control> controls, before;
    std::map<int, DrawList, std::greater<>> lists;  // the farthest first
    std::map<std::string, Gui::Style, std::less<>> styles;
    float scale = 1;

    std::optional<Id> pressed;
    // A scroll view that was pressed; its content or its bar follows the pointer.
    struct Scroll {
        Id id;
        float press;     // where the pointer was
        float position;  // and the view
        bool byBar, moves;
    };
    std::optional<Scroll> scroll;

    std::optional<Id> focused;
    TextEditor editor;  // of the focused text field
    std::string focusedName, nextName, wantedName;
    std::optional<Id> pressedLast;  // for double clicks
    double pressedAt = -1;
    int clicks = 0;
    glm::vec2 mouse{0}, mouseBefore{0};
};
extern State state;

// Each call of the interface pass begins with one of these: the first of a frame, and of a component, starts anew.
void Begin();
Id NextId(Kind kind);

Group& Top();
Rect Moved(const Rect& area);  // from the present group into the window
Rect Up(const Rect& area);     // y up, as it is drawn
Rect Inside(const Rect& area, const Padding& padding);
Rect Intersection(const Rect& a, const Rect& b);
DrawList& List();

bool IsOver(const Rect& area);  // the pointer, and no nearer control
void Block(const Rect& area);   // keeps the pointer from what lies behind

// Gives a control of an automatic group its place.
Rect Place(glm::vec2 needed, const GuiSize& size, bool stretches);

TextStyle Scaled(const Gui::Style& style);
void DrawStyled(const Rect& area, std::string_view text, const Gui::Style& style, bool over, bool down);

}  // namespace engine::gui
