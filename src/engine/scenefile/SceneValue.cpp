/*
 * Turns values of a scene file into numbers, colours, objects and handlers. A SceneValue points at
 * a JSON node and carries the place where it stands; each reading checks the kind first and
 * refuses with that place in the message. Paths and handlers are looked up through the shared
 * SceneContext, which holds the present object, the roots of the file and its ids, so those
 * objects and their components must exist before fields are read. The Read functions at the end
 * build small vectors and rectangles from lists of numbers.
 */
#include "engine/scenefile/SceneValue.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneContext.h"
#include "engine/scenefile/Styles.h"

namespace engine {

// The header keeps the node as a plain pointer so that it needs no JSON type; this is the one
// place that casts it back.
static const Json& In(const void* json) { return *static_cast<const Json*>(json); }

void SceneValue::Refuse(std::string_view why) const { throw SceneError(place + ": " + std::string(why)); }
void SceneValue::Complain(std::string_view why) const {
    context->complaints.push_back(place + ": " + std::string(why));
}

bool SceneValue::IsNull() const { return In(json).is_null(); }
bool SceneValue::IsText() const { return In(json).is_string(); }
bool SceneValue::IsList() const { return In(json).is_array(); }

double SceneValue::Number() const {
    if (!In(json).is_number()) Refuse("wants a number");
    return In(json).get<double>();
}

int SceneValue::Integer() const {
    // Goes by how the number is written: 3 passes, 3.0 is refused.
    if (!In(json).is_number_integer()) Refuse("wants a whole number");
    return In(json).get<int>();
}

bool SceneValue::Flag() const {
    if (!In(json).is_boolean()) Refuse("wants true or false");
    return In(json).get<bool>();
}

std::string SceneValue::String() const {
    if (!IsText()) Refuse("wants a text");
    return In(json).get<std::string>();
}

std::vector<SceneValue> SceneValue::List() const {
    if (!IsList()) Refuse("wants a list");
    std::vector<SceneValue> items;
    // Items point into the same document, which must outlive them. Each adds its index to the
    // place, so a mistake in the third item is reported at "[2]".
    for (size_t i = 0; i < In(json).size(); i++)
        items.emplace_back(&In(json)[i], *context, place + "[" + std::to_string(i) + "]");
    return items;
}

// Letter case counts. With the names "left" and "right", the text "right" gives 1, which the Read
// for enumerations casts to its value.
int SceneValue::Choice(const std::vector<std::string_view>& names) const {
    const auto found = std::ranges::find(names, String());
    if (found != names.end()) return int(found - names.begin());
    std::string all;
    for (auto name : names) all += (all.empty() ? "" : ", ") + std::string(name);
    Refuse(fmt::format("\"{}\" is none of {}", String(), all));
}

Color SceneValue::Color() const {
    if (IsList()) {
        const auto parts = List();
        // With three parts the alpha is 1.
        if (parts.size() != 3 && parts.size() != 4) Refuse("a colour has three or four parts");
        return {float(parts[0].Number()), float(parts[1].Number()), float(parts[2].Number()),
                parts.size() == 4 ? float(parts[3].Number()) : 1.f};
    }
    // "panel 0.5" splits into the colour "panel" and the alpha 0.5. The first word may also be a
    // hex colour, as FindColor takes both.
    const auto words = Split(String(), " ");
    const auto color = Styles::FindColor(words[0]);
    if (!color) Refuse("there is no colour \"" + words[0] + "\"");
    if (words.size() == 1) return *color;
    const auto alpha = ParseFloat(words[1]);
    if (!alpha || words.size() > 2) Refuse("wants a colour and perhaps an alpha");
    return color->WithAlpha(*alpha);
}

// An id of the copy hides the same id of the file around it. Once an id is found here the search
// ends, even if its object is gone.
SceneObject* SceneIds::Find(std::string_view id) const {
    const auto found = objects.find(id);
    if (found != objects.end()) return found->second.Get();
    return outer ? outer->Find(id) : nullptr;
}

static SceneObject* FindRoot(const SceneContext& context, std::string_view name) {
    // The roots of the file being loaded win over living objects of the same name elsewhere.
    for (SceneObject* root : context.roots)
        if (root->name == name) return root;
    SceneObject* found = nullptr;
    World::Get().Visit([&](SceneObject& o) {
        if (!found && o.name == name) found = &o;
        // Keeps the walk at the roots, as objects further down are not meant by a leading "/".
        return false;
    });
    return found;
}

static SceneObject* Resolve(const SceneContext& context, std::string_view path) {
    if (path.starts_with('#')) {
        const size_t slash = path.find('/');
        // In "#menu/Title" the slash is at 5, so the id is the 4 characters after the "#". Without
        // a slash, npos as the count takes all the rest.
        SceneObject* from = context.ids->Find(path.substr(1, slash == path.npos ? slash : slash - 1));
        return !from || slash == path.npos ? from : from->Child(path.substr(slash + 1));
    }
    if (path.starts_with('/')) {
        const size_t slash = path.find('/', 1);
        SceneObject* root = FindRoot(context, path.substr(1, slash == path.npos ? slash : slash - 1));
        return !root || slash == path.npos ? root : root->Child(path.substr(slash + 1));
    }
    SceneObject* from = context.here;
    while (from && path.starts_with("..")) {
        from = from->Parent();
        // Takes off the dots and the slash behind them: "../Title" leaves "Title". A bare ".." has
        // only two characters, hence the min, and leaves an empty path, which means the parent
        // itself. Climbing above a root ends with null.
        path.remove_prefix(std::min<size_t>(path.size(), 3));
    }
    return !from || path.empty() || path == "." ? from : from->Child(path);
}

SceneObject* SceneValue::Object() const {
    // A null in the file means no object on purpose, while a path that leads nowhere is a mistake.
    if (IsNull()) return nullptr;
    const std::string path = String();
    SceneObject* found = Resolve(*context, path);
    if (!found) Refuse("there is no object \"" + path + "\"");
    return found;
}

static Component* On(const SceneObject& object, const ComponentType* type) {
    for (auto& c : object.Components())
        if (c->GetType() == type) return c.get();
    return nullptr;
}

// The nearest of the class upward, else the first in the file, else one that is kept across scenes.
static Component* FindComponent(const SceneContext& context, const ComponentType* type) {
    for (SceneObject* o = context.here; o; o = o->Parent())
        if (Component* found = On(*o, type)) return found;
    Component* found = nullptr;
    const auto look = [&](const SceneObject& o) {
        // Keeps the first match, as the loops below go on to further roots after a find.
        if (!found) found = On(o, type);
        return !found;
    };
    for (SceneObject* root : context.roots) root->Visit(look);
    World::Get().Visit([&](SceneObject& o) { return o.IsKept() && look(o); });
    return found;
}

// Tries flag, whole number, number and then text, so the receiver gets a std::any of the matching
// type. Single quotes keep a text from being read as something else: 'true' arrives as the text
// true. The text is copied into a string because the constant outlives what it was cut from.
static std::any Constant(std::string_view written) {
    if (written == "true" || written == "false") return written == "true";
    if (const auto whole = ParseInt(written)) return *whole;
    if (const auto number = ParseFloat(written)) return *number;
    if (written.size() >= 2 && written.front() == '\'' && written.back() == '\'')
        written = written.substr(1, written.size() - 2);
    return std::string(written);
}

std::vector<SceneValue::Handler> SceneValue::Handlers() const {
    std::vector<Handler> handlers;
    if (IsNull()) return handlers;
    if (IsList()) {
        // Each item may be a list itself; all end up in one flat row, in the order written.
        for (const SceneValue& item : List())
            for (Handler& handler : item.Handlers()) handlers.push_back(std::move(handler));
        return handlers;
    }
    const std::string written = String();
    std::string_view text = written;
    Handler handler;
    // The constant is cut off first, as it may hold slashes and dots of its own. For
    // "#menu/Menu.Open(3)" it is 3; then the last slash parts "#menu" from "Menu.Open", and the
    // dot parts the class from the handler.
    if (const size_t open = text.find('('); open != text.npos) {
        if (!text.ends_with(')')) Refuse("the constant's bracket is open");
        handler.constant = Constant(text.substr(open + 1, text.size() - open - 2));
        text = text.substr(0, open);
    }
    const SceneObject* object = nullptr;
    if (const size_t slash = text.rfind('/'); slash != text.npos) {
        object = Resolve(*context, text.substr(0, slash));
        if (!object) Refuse("there is no object \"" + std::string(text.substr(0, slash)) + "\"");
        text = text.substr(slash + 1);
    }
    const size_t dot = text.find('.');
    if (dot == text.npos) Refuse("wants \"Component.Handler\"");
    const std::string className(text.substr(0, dot));
    handler.name = text.substr(dot + 1);
    const ComponentType* type = ComponentType::Find(className);
    if (!type) Refuse("there is no component class " + className);
    // Checked while loading, so that a misspelt handler is refused here and not first noticed when
    // it is called.
    if (!type->calls.contains(handler.name)) Refuse(className + " has no handler " + handler.name);
    // With a path, only that very object is searched; neither its parents nor the rest of the file
    // are tried.
    handler.target = object ? On(*object, type) : FindComponent(*context, type);
    if (!handler.target) Refuse("there is no " + className + " to answer " + handler.name);
    handlers.push_back(std::move(handler));
    return handlers;
}

void SceneValue::Handler::operator()(const std::any& argument) const {
    // The component may have been destroyed since loading, and then the call does nothing. A
    // constant from the file takes the place of the argument that the signal sends.
    if (target) target->Receive(name, constant.has_value() ? constant : argument);
}

std::vector<float> SceneValue::Numbers(size_t count) const {
    std::vector<float> numbers;
    // Items are read before they are counted, so one of the wrong kind is reported at its own
    // place.
    for (const SceneValue& item : List()) numbers.push_back(float(item.Number()));
    if (numbers.size() != count) Refuse("wants " + std::to_string(count) + " numbers");
    return numbers;
}

void Read(const SceneValue& value, glm::vec2& target) {
    // Refuses before the target is touched, so after a mistake the target keeps its old value.
    const auto n = value.Numbers(2);
    target = {n[0], n[1]};
}

void Read(const SceneValue& value, glm::vec3& target) {
    const auto n = value.Numbers(3);
    target = {n[0], n[1], n[2]};
}

void Read(const SceneValue& value, Rect& target) {
    const auto n = value.Numbers(4);
    target = {n[0], n[1], n[2], n[3]};
}

void Read(const SceneValue& value, glm::vec4& target) {
    if (!value.IsList()) return void(target = glm::vec4(float(value.Number())));
    const auto n = value.Numbers(4);
    target = {n[0], n[1], n[2], n[3]};
}

}  // namespace engine
