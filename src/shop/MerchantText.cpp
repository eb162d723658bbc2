#include "shop/MerchantText.h"

#include <fmt/ranges.h>

#include "core/base/Loc.h"
#include "engine/base/Localization.h"
#include "engine/base/Regex.h"
#include "engine/base/Strings.h"

using namespace engine;

namespace MerchantText {

static bool IsEnglish() { return Localization::Language().empty() || Localization::Language().starts_with("en"); }

std::string BoosterDescription(const std::string& setTitle, const std::vector<std::string>& includes, bool foilChance) {
    std::string text = Loc::T("PACK_INTRO", setTitle) + "\n\n" + Loc::T("PACK_INCLUDES");
    for (const std::string& line : includes) text += "\n" + line;
    return foilChance ? text + "\n\n" + Loc::T("PACK_FOIL_CHANCE") : text;
}

std::string CosmeticDescription(const std::string& english, bool isPlaymat) {
    if (IsEnglish() || english.empty()) return english;
    const std::string text = Loc::T(isPlaymat ? "MERCHANT_PLAYMAT_DESC" : "MERCHANT_SLEEVE_DESC");
    if (!english.starts_with("TOKEN HOLDER EXCLUSIVE")) return text;
    return Loc::T("MERCHANT_TOKEN_EXCLUSIVE") + "\n\n" + text + "\n\n" + Loc::T("MERCHANT_TOKEN_NOTE");
}

std::string ClassPhrase(const std::string& faction, const std::string& className) {
    const std::string text = Localization::Text(fmt::format("DECK_CLASS_{}_{}", ToUpper(faction), ToUpper(className)));
    return text.empty() ? faction + " " + className : text;
}

std::string DeckTitle(const std::string& english) {
    static const Regex premium("^PREMIUM (Human|Shadow) (\\w+) Deck$"), hero("^(.+) Deck$");
    if (IsEnglish()) return english;
    if (const auto found = premium.Find(english))
        return Loc::T("DECK_TITLE_PREMIUM", ClassPhrase((*found)[1], (*found)[2]));
    if (const auto found = hero.Find(english)) return Loc::T("DECK_TITLE_HERO", (*found)[1]);
    return english;
}

std::optional<std::string> DeckLine(const std::string& line) {
    struct Count {
        Regex pattern;
        const char* term;
    };
    static const Regex plain("^A pre-constructed 40 card deck for the (Human|Shadow) (\\w+)!$"),
        tuned("^Tuned pre-constructed 40-card (Human|Shadow) (\\w+) deck\\.$"),
        heading("^(Hero|Allies|Abilities|Items|Locations|Import Code|Includes)\\s*(\\(\\d+\\))?\\s*:(.*)$");
    static const Count counts[] = {{Regex("^(\\d+) Legendary Heroes$"), "DECK_LINE_LEGENDARY_HEROES"},
                                   {Regex("^(\\d+) exclusive alternate art cards$"), "DECK_LINE_ALT_ART"},
                                   {Regex("^(\\d+) exclusive foil cards$"), "DECK_LINE_FOILS"},
                                   {Regex("^(\\d+) cards in total$"), "DECK_LINE_TOTAL"}};
    if (const auto found = plain.Find(line)) return Loc::T("DECK_INTRO_40", ClassPhrase((*found)[1], (*found)[2]));
    if (const auto found = tuned.Find(line)) return Loc::T("DECK_INTRO_TUNED", ClassPhrase((*found)[1], (*found)[2]));
    if (line == "Includes 60 cards from Vessarite, Omenreach and Skeinfall to create a powerful tuned deck.")
        return Loc::T("DECK_INTRO_PREMIUM", Loc::T("PACK_VES"), Loc::T("PACK_OM"), Loc::T("PACK_KN"));
    if (line == "2 pre-constructed Decks with cards from Vessarite and Omenreach.")
        return Loc::T("DECK_INTRO_ANTHOLOGY", Loc::T("PACK_VES"), Loc::T("PACK_OM"));
    for (const Count& count : counts)
        if (const auto found = count.pattern.Find(line)) return Loc::T(count.term, (*found)[1]);
    const auto found = heading.Find(line);
    if (!found) return std::nullopt;
    if ((*found)[1] == "Includes") return Loc::T("PACK_INCLUDES") + (*found)[3];
    return Loc::T(fmt::format("DECK_HEADING_{}", Replace(ToUpper((*found)[1]), " ", "_"))) +
           (found->matched[2] ? " " + (*found)[2] : "") + ":" + (*found)[3];
}

std::string DeckDescription(const std::string& english) {
    if (IsEnglish()) return english;
    std::vector<std::string> lines = Split(Replace(english, "\r", ""), "\n");
    for (std::string& line : lines) {
        const std::string words(Trim(line));
        const auto translated = words.empty() ? std::nullopt : DeckLine(words);
        if (translated) line = line.substr(0, line.find(words[0])) + *translated;
    }
    return fmt::format("{}", fmt::join(lines, "\n"));
}

}  // namespace MerchantText
