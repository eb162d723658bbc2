#pragma once

#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>

#include "presentation/cards/CardSet.h"

namespace cards {

// The printed texts of every card: one table for the whole program, read at its first use or handed over by
// the card catalogue. A translation replaces rules text, flavour and type line; names stay English. Main
// thread only.
class CardText {
public:
    struct Entry {
        std::string name;
        // An activated ability starts with its cost: "2:" in resources, "2VA:" in shadow energy.
        std::string ability;
        std::string flavor;
        std::string artist;
        // Parts of the type line. An empty faction or classes is taken from who may use the card.
        std::string faction, classes, type, subtype;
        bool unique = false, restricted = false;
        std::string cost;
        std::string typeline;  // only translations have one
        bool localized = false;
    };

    // The name of a card in the table: "va007". Portraits and reprints of heroes read the texts of the card
    // whose script they run. Empty for a card without texts.
    static std::string Id(CardSet set, int cardNumber, std::string_view scriptClass);
    static bool IsOldAltHero(CardSet set, int cardNumber);
    static std::string_view SetPrefix(CardSet set);
    static CardSet SetFromPrefix(std::string_view prefix);

    static std::optional<Entry> TryGet(const std::string& id);
    // A translated term by its dotted key, else the English text given.
    static std::string Term(std::string_view key, std::string_view english = {});
    // A popup text of a card. Its sentences are looked up with every number taken out.
    static std::string TranslatePopup(std::string_view text);

    // Replaces the table. Throws when an element is no object or its id no text.
    static void Load(const nlohmann::json& array);
    // Reads everything anew at the next use.
    static void Reload();

    static std::string Language();
    static bool TranslateCards();
    static void SetTranslateCards(bool translate);

    // Wins over every other choice of language when not empty.
    static inline std::string LanguageOverride;
};

}  // namespace cards
