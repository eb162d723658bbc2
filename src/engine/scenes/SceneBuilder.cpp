/*
 * Makes scene objects from nodes of parsed JSON. Add lays down the tree of objects and components
 * and notes each in `all`; Fill then goes over these notes to set placement, component fields and
 * shorthand keys, so a field can refer to an object that stands later in the file. What goes wrong
 * in a single field is gathered in the context by Try and does not stop the rest. Callers go
 * through Add, Fill, ThrowMistakes and Activate in this order; roots that never reach Activate are
 * destroyed with the builder.
 */
#include "engine/scenes/SceneBuilder.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/scene/World.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"

namespace engine {
namespace {

// Keys that Fill keeps away from Shorthand. A new key read by Make or Place must be entered here
// too, or it is also looked for among the component fields and reported when none has it.
const std::vector<std::string_view> OWN_KEYS = {"name", "id",   "active", "tag",      "layer",    "kept", "children",
                                                "at",   "size", "pivot",  "position", "rotation", "scale"};

bool IsComponentKey(std::string_view key) { return !key.empty() && key[0] >= 'A' && key[0] <= 'Z'; }

// "top-left 24 16": hangs there, moved inward. "fill 8 8 8 8", "top-strip 110 0 0" and its like: stretched.
void PlaceAt(RectTransform& rect, const SceneValue& value) {
    const std::string written = value.String();
    const auto words = Split(written, " ");
    std::vector<float> n;
    for (size_t i = 1; i < words.size(); i++) {
        const auto number = ParseFloat(words[i]);
        if (!number) value.Refuse("\"" + words[i] + "\" is no number");
        n.push_back(*number);
    }
    // Numbers left out count as 0, so "top-left" alone sits right on its corner.
    const auto at = [&](size_t i) { return i < n.size() ? n[i] : 0.f; };
    const std::string& place = words[0];
    const auto limit = [&](size_t most) {
        if (n.size() > most) value.Refuse("has too many numbers");
    };
    if (place == "fill") {
        limit(4);
        // One number serves all four sides: "fill 8" is "fill 8 8 8 8", while "fill 8 4" is "fill
        // 8 4 0 0".
        if (n.size() == 1) return rect.Fill(n[0], n[0], n[0], n[0]);
        return rect.Fill(at(0), at(1), at(2), at(3));
    }
    if (place.ends_with("-strip")) {
        limit(3);
        if (n.empty()) value.Refuse("a strip wants its breadth");
        const std::string side = place.substr(0, place.size() - 6);
        const bool flat = side == "top" || side == "bottom";
        if (!flat && side != "left" && side != "right") value.Refuse("there is no place \"" + place + "\"");
        // `end` marks the sides that lie at anchor 1. "top-strip 110 10 20" gets anchors (0, 1) to
        // (1, 1) and offsets (10, -110) to (-20, 0): 110 high, 10 in from the left, 20 in from the
        // right. For left and right strips the last two numbers are the gaps at the top and at the
        // bottom.
        const bool end = side == "top" || side == "right";
        rect.SetPivot(flat ? glm::vec2(0.5f, end) : glm::vec2(end, 0.5f));
        rect.SetAnchors(flat ? glm::vec2(0, end) : glm::vec2(end, 0), flat ? glm::vec2(1, end) : glm::vec2(end, 1));
        if (flat) {
            rect.SetOffsetMin({at(1), end ? -n[0] : 0});
            rect.SetOffsetMax({-at(2), end ? 0 : n[0]});
        } else {
            rect.SetOffsetMin({end ? -n[0] : 0, at(2)});
            rect.SetOffsetMax({end ? 0 : n[0], -at(1)});
        }
        return;
    }
    const auto names = NamesOf(Corner{});
    const auto found = std::ranges::find(names, place);
    if (found == names.end()) value.Refuse("there is no place \"" + place + "\"");
    limit(2);
    // The place in the list gives the anchor, which needs the names of Corner in rows of three
    // from the top. Index 5 gives x = 2 / 2 = 1 and y = 1 - 1 / 2 = 0.5, the middle of the right
    // edge.
    const int corner = int(found - names.begin());
    const glm::vec2 anchor(float(corner % 3) / 2, 1 - float(corner / 3) / 2);
    rect.SetAnchors(anchor, anchor);
    rect.SetPivot(anchor);
    // Signs turn only at the right and top edges, so that positive numbers lead inward: "top-left
    // 24 16" becomes (24, -16). On a middle line they lead right and up.
    rect.SetAnchoredPosition({anchor.x == 1 ? -at(0) : at(0), anchor.y == 1 ? -at(1) : at(1)});
}

}  // namespace

template <class F>
void SceneBuilder::Try(const std::string& place, F&& action) {
    // A SceneError is taken as it stands, since its text already begins with the place, as those
    // thrown in Make do; other exceptions get the place put in front.
    try {
        action();
    } catch (const SceneError& error) {
        context.mistakes.emplace_back(error.what());
    } catch (const std::exception& error) {
        context.mistakes.push_back(place + ": " + error.what());
    }
}

SceneBuilder::~SceneBuilder() {
    // Activate empties `roots`, so only what was never switched on is left here. A Ref is empty
    // when its object has gone in the meantime.
    for (auto& [root, active] : roots)
        if (root) World::Get().DestroyNow(root.Get());
}

SceneObject* SceneBuilder::Add(std::shared_ptr<const Json> owner, const Json& node, SceneObject* parent,
                               std::shared_ptr<const SceneIds> outer) {
    // `node` must lie inside `owner`: the notes in `all` and each object's source keep plain
    // pointers into it.
    document = std::move(owner);
    context.ids->outer = std::move(outer);
    // The ": " at the end is how Make knows a root; children get a place ending in "/".
    SceneObject* root = Make(node, parent, context.file + ": ");
    return root;
}

SceneObject* SceneBuilder::Make(const Json& node, SceneObject* parent, const std::string& above) {
    const std::string name = node.contains("name") && node["name"].is_string() ? node["name"] : "Object";
    const std::string place = above + name;
    const bool isRoot = above.ends_with(": ");
    // A root is created apart, switched off, and only then hung below its parent, so that it is
    // never active there before its fields are set.
    SceneObject* object = SceneObject::Create(name, isRoot ? nullptr : parent);
    const bool active = !node.contains("active") || node["active"] != false;
    if (isRoot) {
        object->SetActive(false);
        if (parent) object->SetParent(parent, false);
        // The wanted state only waits here for Activate. Children can be switched off at once, as
        // their root is off anyway.
        roots.emplace_back(object, active);
        context.roots.push_back(object);
    } else if (!active) {
        object->SetActive(false);
    }
    object->source = std::make_shared<NodeSource>(NodeSource{document, &node, context.ids, place});
    if (object->Parent() && object->Parent()->rect) object->Add<RectTransform>();

    // Noted before the children are made, so an ancestor always stands before its descendants; the
    // backward walk in Fill counts on that.
    all.push_back({object, &node, place, {}});
    const size_t made = all.size() - 1;
    for (auto& [key, fields] : node.items()) {
        if (!IsComponentKey(key)) continue;
        Try(place, [&, &key = key, &fields = fields] {
            const std::string className = key.substr(0, key.find('#'));  // "Name#2": another of the same class
            const ComponentType* type = ComponentType::Find(className);
            if (!type) throw SceneError(place + ": there is no component class " + className);
            if (!fields.is_object()) throw SceneError(place + ": " + key + ": its fields stand between braces");
            // The object may have got its rect from the line above the loop; the key then fills
            // that one instead of attaching a second.
            Component* component = className == "RectTransform" ? object->rect : nullptr;
            if (!component) {
                if (!type->make) throw SceneError(place + ": " + className + " cannot be made by a scene file");
                component = object->Attach(type->make(), type);
            }
            all[made].components.emplace_back(component, &fields);
        });
    }
    // Comes after the components, because a "RectTransform" key may have made the rect already.
    if (!object->rect && (node.contains("at") || node.contains("size"))) object->Add<RectTransform>();
    if (const auto id = node.find("id"); id != node.end()) {
        if (!id->is_string())
            context.mistakes.push_back(place + ": an id is a text");
        else if (!context.ids->objects.emplace(id->get<std::string>(), object).second)
            context.mistakes.push_back(place + ": the id \"" + id->get<std::string>() + "\" stands twice");
    }
    if (const auto children = node.find("children"); children != node.end())
        for (const Json& child : *children) Make(child, object, place + "/");
    return object;
}

// The order of the calls below decides, not the order in the file. "at" sets a pivot of its own,
// so "pivot" must come after it to win.
void SceneBuilder::Place(const Made& made) {
    SceneObject& object = *made.object;
    const auto value = [&](const char* key, auto&& use) {
        const auto found = made.node->find(key);
        if (found != made.node->end())
            Try(made.place, [&] { use(SceneValue(&*found, context, made.place + ": " + key)); });
    };
    const auto point = [](const SceneValue& v) {
        glm::vec3 read;
        Read(v, read);
        return read;
    };
    value("tag", [&](const SceneValue& v) { object.tag = v.String(); });
    value("layer", [&](const SceneValue& v) { object.SetLayer(v.Integer()); });
    // These three were used, or will be, elsewhere; here they are read only so that a value of the
    // wrong kind ends up among the mistakes.
    value("active", [&](const SceneValue& v) { v.Flag(); });
    value("kept", [&](const SceneValue& v) { v.Flag(); });
    value("name", [&](const SceneValue& v) { v.String(); });
    value("rotation", [&](const SceneValue& v) {
        // A single number turns about z alone; a list gives all three angles.
        object.transform.SetLocalEuler(v.IsList() ? point(v) : glm::vec3(0, 0, v.Number()));
    });
    value("scale", [&](const SceneValue& v) {
        object.transform.SetLocalScale(v.IsList() ? point(v) : glm::vec3(float(v.Number())));
    });
    value("position", [&](const SceneValue& v) { object.transform.SetLocalPosition(point(v)); });
    value("at", [&](const SceneValue& v) { PlaceAt(*object.rect, v); });
    value("pivot", [&](const SceneValue& v) {
        glm::vec2 pivot;
        Read(v, pivot);
        object.rect->SetPivot(pivot);
    });
    value("size", [&](const SceneValue& v) {
        glm::vec2 size;
        Read(v, size);
        object.rect->SetSizeDelta(size);
    });
}

void SceneBuilder::FillComponent(const Made& made, Component& component, const Json& fields) {
    const ComponentType& type = *component.GetType();
    const std::string className = ComponentType::NameOf(&type);
    for (auto& [key, field] : fields.items()) {
        const std::string place = made.place + ": " + className + "." + key;
        const auto member = type.members.find(key);
        if (member == type.members.end())
            context.mistakes.push_back(place + ": there is no such field");
        else
            Try(place, [&, &field = field] { member->second.read(component, SceneValue(&field, context, place)); });
    }
    // A required field may also stand on the node itself, as shorthand that is read later, so that
    // counts as set; null does not. contains comes first because [] on a const object needs the
    // key to be there.
    for (auto& [name, member] : type.members)
        if (member.required && (!fields.contains(name) || fields[name].is_null()) && !made.node->contains(name))
            context.mistakes.push_back(made.place + ": " + className + "." + name + " must be set");
}

// A small-lettered key that is none of the node's own is a field of its first component that has one of that name;
// "text" may also mean the first text below.
void SceneBuilder::Shorthand(const Made& made, const std::string& key, const Json& field) {
    const std::string place = made.place + ": " + key;
    const auto set = [&](Component& c) {
        // The empty iterator only gives both branches one type. The test for GetType below comes
        // first, so it is never compared.
        const auto member = c.GetType() ? c.GetType()->members.find(key)
                                        : std::map<std::string, ComponentType::Member>::const_iterator{};
        if (!c.GetType() || member == c.GetType()->members.end()) return false;
        Try(place, [&] { member->second.read(c, SceneValue(&field, context, place)); });
        // True even when the value was refused: the field was found, and the mistake is noted once
        // instead of trying further components.
        return true;
    };
    for (auto& [component, fields] : made.components)
        if (set(*component)) return;
    if (key == "text")
        for (Text* text : made.object->GetInChildren<Text>(true))
            if (set(*text)) return;
    context.mistakes.push_back(place + ": no component here has such a field");
}

void SceneBuilder::Fill() {
    // Three passes over all notes: placement, component blocks, shorthand. As shorthand comes
    // last, it wins over the same field in a component's block.
    for (const Made& made : all) Place(made);
    for (const Made& made : all) {
        context.here = made.object;
        for (auto& [component, fields] : made.components) FillComponent(made, *component, *fields);
    }
    // Children first, so that what a node says of its texts wins over what their look says.
    for (size_t i = all.size(); i-- > 0;) {
        // With three notes i runs 2, 1, 0; with none the body is skipped.
        context.here = all[i].object;
        for (auto& [key, field] : all[i].node->items())
            if (!IsComponentKey(key) && std::ranges::find(OWN_KEYS, key) == OWN_KEYS.end())
                Shorthand(all[i], key, field);
    }
}

void SceneBuilder::Activate() {
    // The list is taken over before anything is switched on, so the destructor no longer destroys
    // these roots.
    const auto made = std::move(roots);
    roots.clear();
    for (auto& [root, active] : made) {
        // value throws when "kept" is no boolean, which is one reason to call ThrowMistakes first.
        // The root is tested anew at each step, since switching on an earlier one may have removed
        // it.
        const bool kept = root && root->source->node->value("kept", false);
        if (kept) World::Get().Keep(*root);
        if (root) root->SetActive(active);
    }
}

void SceneBuilder::ThrowMistakes() const {
    if (context.mistakes.empty()) return;
    std::string all;
    // One mistake to a line, with no line break at the end.
    for (const std::string& mistake : context.mistakes) all += (all.empty() ? "" : "\n") + mistake;
    throw SceneError(all);
}

}  // namespace engine
