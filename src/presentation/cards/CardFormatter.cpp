/*
 * Builds rich text from rules text in steps that depend on their order. Keywords are made bold
 * first, then the costs of activated abilities are searched in that result, and the text is cut
 * into lines at the places found. GetEffectText feeds this from the card text table, while
 * TightenPunctuation is a separate pass that the caller applies.
 */
#include "presentation/cards/CardFormatter.h"

#include <fmt/format.h>

#include "engine/base/Regex.h"
#include "engine/base/Strings.h"
#include "presentation/cards/CardText.h"

namespace cards {
namespace {

constexpr int INDENT = 20;  // pixels

std::string BoldKeywords(std::string_view effect, std::string_view cardName) {
    // Where one keyword begins another, the longer one stands first, as the first alternative that
    // fits wins: with "exile" before "exiled" the last letter would stay plain.
    static const engine::Regex keyword(
        R"((\bDuration \d+\b|ablaze|altitude|ambush|defender|disabled|exiled|exile|frozen|haste|hidden|incapacitated)"
        R"(|meek|negative effects|poisoned|protector|steadfast|stealth|sustain|seeks|seek|shroud|awakened|awakens)"
        R"(|predator))",
        engine::Regex::IgnoreCase);
    // A keyword inside the card's own name stays plain.
    constexpr std::string_view NAME_MARK = "##CARDNAME##";
    if (cardName.empty()) return keyword.Replace(effect, "<b>$1</b>");
    const std::string marked = engine::Replace(effect, cardName, NAME_MARK);
    return engine::Replace(keyword.Replace(marked, "<b>$1</b>"), NAME_MARK, cardName);
}

}  // namespace

std::string CardFormatter::FormatEffect(std::string_view effect, std::string_view cardName,
                                        std::vector<std::string>* costs, bool boldKeywords) {
    // A cost counts only at the start or after white space. The group leaves out the colon, but
    // the length of the match includes it, so the ability begins behind the colon.
    static const engine::Regex cost(R"((?<=\s|^)([0-9]+(?:VA|D)?):)");
    const std::string text = boldKeywords ? BoldKeywords(effect, cardName) : std::string(effect);
    const auto abilities = cost.FindAll(text);
    // Without an activated ability the text comes back untrimmed and costs stays as it was.
    if (abilities.empty()) return text;

    std::string lines(engine::Trim(std::string_view(text).substr(0, abilities[0].start)));
    for (std::size_t i = 0; i < abilities.size(); ++i) {
        const std::size_t start = abilities[i].start + abilities[i].length;
        const std::size_t end = i + 1 < abilities.size() ? abilities[i + 1].start : text.size();
        // "Haste. 2: Draw a card / 3VA: Hide" gives the lines "Haste.", "Draw a card" and "Hide"
        // (tags left out) and the costs "2" and "3VA". The slash between two abilities is cut off,
        // and the second trim takes the space before it.
        std::string_view ability = engine::Trim(std::string_view(text).substr(start, end - start));
        while (ability.ends_with('/')) ability.remove_suffix(1);
        if (!lines.empty()) lines += '\n';
        lines += fmt::format("<indent={}px>{}</indent>", INDENT, engine::Trim(ability));
        if (costs) costs->push_back(abilities[i][1]);
    }
    return lines;
}

std::string CardFormatter::GetEffectText(const std::string& id, std::vector<std::string>* costs) {
    const auto entry = CardText::TryGet(id);
    // The keyword list is English, so a translated text gets no bold words from it.
    return entry ? FormatEffect(entry->ability, entry->name, costs, !entry->localized) : std::string();
}

std::string CardFormatter::TightenPunctuation(std::string_view text, std::string_view language) {
    struct Rules {
        engine::Regex closing, opening;
        explicit Rules(const std::string& marks)
            : closing("([" + marks + "])((?:<[^>]+>)*)(?=[" + marks + "（「『【《〈〔“”‘’])(?![！？])"),
              opening("([（「『【《〈〔“”‘’])((?:<[^>]+>)*)(?=[（「『【《〈〔])") {}
    };
    static const Rules chinese("。，、；：！？）」』】》〉〕"), japanese("。，、）」』】》〉〕");
    if (language != "zh" && language != "ja") return std::string(text);
    const Rules& rules = language == "zh" ? chinese : japanese;
    constexpr std::string_view SQUEEZED = "$1$2<space=-0.5em>";
    // The next mark is only looked at, not consumed, so in a run of three both gaps shrink. Tags
    // between two marks stay before the inserted space: "。</b>）" becomes "。</b><space=-0.5em>）".
    return rules.opening.Replace(rules.closing.Replace(text, SQUEEZED), SQUEEZED);
}

}  // namespace cards
