/*
 * Reads styles.json and turns scene nodes into plain ones, with the looks and templates they use
 * filled in. Expand works from the inside out: children first, then the look or template named by
 * "use", over which the node's own keys are merged. The tables of styles.json are read on first
 * use and kept until Reload; colours and looks are both found through them.
 */
#include "engine/scenefile/Styles.h"

#include <algorithm>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/scenefile/SceneValue.h"

namespace engine {
namespace {

std::optional<Json> styles;

const Json& All() {
    if (!styles) {
        // Set before reading, so that after a failure an empty table stays in place and the error
        // is logged once, not at every lookup.
        styles = Json::object();
        try {
            styles = Styles::ReadFile("styles.json");
        } catch (const SceneError& error) {
            Log::Error("{}", error.what());
        }
    }
    return *styles;
}

std::optional<Color> FromHex(std::string_view text) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return {};
    const auto digits = text.substr(1);
    if (digits.find_first_not_of("0123456789abcdefABCDEF") != digits.npos) return {};
    // In "#ff000080" the upper 24 bits, ff0000, are the colour and the last byte, 128, gives an
    // alpha of 128 / 255, about 0.5. Only hex digits get this far, so stoul does not throw.
    const unsigned long value = std::stoul(std::string(digits), nullptr, 16);
    return text.size() == 7 ? Hex(unsigned(value)) : Hex(unsigned(value >> 8), float(value & 255) / 255);
}

bool IsComponent(std::string_view key) { return !key.empty() && key[0] >= 'A' && key[0] <= 'Z'; }

// Lays `over` on `base`, with `over` winning. Children are matched by name and merged in turn;
// those without a match are added at the end.
void Merge(Json& base, const Json& over) {
    for (auto& [key, value] : over.items()) {
        const auto held = base.find(key);
        if (key == "children" && held != base.end() && held->is_array() && value.is_array()) {
            for (const Json& child : value) {
                const auto same = std::ranges::find_if(*held, [&](const Json& other) {
                    return child.contains("name") && other.contains("name") && other["name"] == child["name"];
                });
                if (same == held->end())
                    held->push_back(child);
                else
                    Merge(*same, child);
            }
        } else if (IsComponent(key) && held != base.end() && held->is_object() && value.is_object()) {
            // Only one level deep: a component with size and color keeps its size when just color
            // is given, but a field that is itself an object is replaced whole.
            for (auto& [field, content] : value.items()) (*held)[field] = content;
        } else {
            base[key] = value;
        }
    }
}

// `look` is what the node itself is a part of, which may use the plain look that it stands for.
Json ExpandWithin(const Json& node, std::string_view place, int depth, std::string theme, std::string_view look = {}) {
    if (!node.is_object()) throw SceneError(std::string(place) + ": an object stands between braces");
    // Grows by one for each level of children and for each look or template entered, so a look
    // that uses itself ends here instead of recursing forever.
    if (depth > 32) throw SceneError(std::string(place) + ": uses itself");
    Json own = node;
    own.erase("use");
    if (const auto found = own.find("theme"); found != own.end()) {
        // A theme holds for this node, its children and the look or template it uses, until one
        // further in names another. Neither "theme" nor "use" remains in the result.
        theme = *found;
        own.erase(found);
    }
    if (const auto children = own.find("children"); children != own.end()) {
        if (!children->is_array()) throw SceneError(std::string(place) + ": children stand between brackets");
        for (Json& child : *children) child = ExpandWithin(child, place, depth + 1, theme);
    }
    const auto use = node.find("use");
    if (use == node.end()) return own;
    if (!use->is_string()) throw SceneError(std::string(place) + ": \"use\" wants a name");
    std::string name = *use;
    // With the theme "dark", "button" becomes "button.dark" if there is such a look. When
    // "button.dark" itself uses "button", `look` equals the themed name and the plain look is
    // taken, which avoids a circle.
    if (const std::string themed = name + "." + theme; !theme.empty() && themed != look && Styles::FindLook(themed))
        name = themed;
    Json base;
    // A look goes before a template of the same name.
    if (const Json* found = Styles::FindLook(name)) {
        base = ExpandWithin(*found, "styles.json: " + name, depth + 1, theme, name);
    } else if (Files::Find("templates/" + name + ".json")) {
        base = ExpandWithin(Styles::ReadFile("templates/" + name + ".json"), "templates/" + name + ".json", depth + 1,
                            theme);
    } else {
        throw SceneError(std::string(place) + ": there is no look or template \"" + name + "\"");
    }
    if (node.contains("id")) base.erase("id");
    Merge(base, own);
    return base;
}

}  // namespace

Json Styles::ReadFile(std::string_view path) {
    const auto bytes = Files::ReadShipped(path);
    if (!bytes) throw SceneError(std::string(path) + ": there is no such file");
    try {
        // The last argument lets the parser skip comments in the file.
        Json read = Json::parse(*bytes, nullptr, true, true);
        if (!read.is_object()) throw SceneError(std::string(path) + ": the file holds one object between braces");
        return read;
    } catch (const Json::parse_error& error) {
        const size_t end = std::min(error.byte, bytes->size());
        const auto line = std::count(bytes->begin(), bytes->begin() + long(end), '\n') + 1;
        throw SceneError(std::string(path) + ": line " + std::to_string(line) + ": " + error.what());
    }
}

// References from Table and pointers from FindLook lead into the held styles and must not be used
// after this.
void Styles::Reload() { styles.reset(); }

const Json& Styles::Table(std::string_view name) {
    // Static, so that the reference returned for a missing table stays valid.
    static const Json empty = Json::object();
    const auto found = All().find(name);
    return found != All().end() && found->is_object() ? *found : empty;
}

std::optional<Color> Styles::FindColor(std::string_view name) {
    if (auto color = FromHex(name)) return color;
    const Json& colors = Table("colors");
    const auto found = colors.find(name);
    if (found == colors.end() || !found->is_string()) return {};
    // A named colour must itself be written in hex; it cannot refer to another name.
    return FromHex(found->get_ref<const std::string&>());
}

const Json* Styles::FindLook(std::string_view name) {
    const Json& looks = Table("looks");
    const auto found = looks.find(name);
    return found == looks.end() ? nullptr : &*found;
}

Json Styles::Expand(const Json& node, std::string_view place) { return ExpandWithin(node, place, 0, {}); }

}  // namespace engine
