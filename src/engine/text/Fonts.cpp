/*
 * Turns a font role and a language into a list of families, and measures fonts through Pango.
 * Families looks the role up in a table read once from styles.json and adds fallbacks; Metrics
 * lays out a letter with that list and remembers the result for each font and weight.
 */
#include "engine/text/Fonts.h"

#include <map>
#include <nlohmann/json.hpp>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/text/TextSetting.h"

namespace engine {
namespace {

using Roles = std::map<std::string, std::string, std::less<>>;

Roles ReadRoles() {
    // Defaults that the file may replace or add to. After an error the roles read so far stay in
    // force.
    Roles roles{{"body", "Noto Sans"}, {"title", "Noto Serif"}, {"digits", "Noto Sans"}};
    const auto file = Files::ReadShipped("styles.json");
    if (!file) return roles;
    try {
        const auto styles = nlohmann::json::parse(*file, nullptr, true, true);
        if (!styles.contains("fonts")) return roles;
        for (auto& [role, families] : styles.at("fonts").items()) roles[role] = families.get<std::string>();
    } catch (const std::exception& error) {
        Log::Error("styles.json, fonts: {}", error.what());
    }
    return roles;
}

const Roles& AllRoles() {
    static const Roles roles = ReadRoles();
    return roles;
}

// Chinese, Japanese and Korean share characters but not their shapes.
std::string_view ScriptOf(std::string_view language) {
    if (language.starts_with("ja")) return " CJK JP";
    if (language.starts_with("ko")) return " CJK KR";
    // Must stand before the "zh" prefix below, which would take these two as well.
    if (language == "zh-tw" || language == "zh-hant") return " CJK TC";
    if (language.starts_with("zh")) return " CJK SC";
    if (language.starts_with("th")) return " Thai";
    return "";
}

}  // namespace

std::string Fonts::Families(std::string_view font, std::string_view language) {
    const auto role = AllRoles().find(font);
    // A font that is no role is taken as a family name itself. With the default roles, "title" in
    // "ja" gives "Noto Serif, Noto Serif CJK JP, Noto Serif".
    std::string families(role == AllRoles().end() ? font : role->second);
    const std::string kind = families.ends_with("Serif") ? "Noto Serif" : "Noto Sans";
    if (const auto script = ScriptOf(language); !script.empty()) families += ", " + kind + std::string(script);
    return families + ", " + kind;
}

FontMetrics Fonts::Metrics(std::string_view font, bool bold) {
    static std::map<std::pair<std::string, bool>, FontMetrics> known;
    const auto [entry, isNew] = known.try_emplace({std::string(font), bold});
    if (!isNew) return entry->second;
    // Measured large and divided by the size in Pango units, so the results are fractions of the
    // font size and fit every size.
    constexpr int size = 1000;
    const LayoutPtr layout = MakeLayout(Families(font, "en"), size, bold, "en");
    pango_layout_set_text(layout.get(), "H", 1);
    PangoRectangle ink, logical;
    pango_layout_get_extents(layout.get(), &ink, &logical);
    const int baseline = pango_layout_get_baseline(layout.get());
    constexpr float unit = float(size) * PANGO_SCALE;
    // Pango counts y downward from the top of the layout, so baseline - ink.y is the height of the
    // H above its baseline; then follow the line's parts above and below the baseline.
    return entry->second = {float(baseline - ink.y) / unit, float(baseline) / unit,
                            float(logical.height - baseline) / unit};
}

}  // namespace engine
