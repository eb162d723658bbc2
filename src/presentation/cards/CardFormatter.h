#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace cards {

// Turns a card's plain rules text into the rich text that its face prints.
class CardFormatter {
public:
    // Bold keywords, and each activated ability as an indented line of its own. Its cost ("2", "3VA") is not
    // printed but added to costs, since the face draws it as an icon.
    static std::string FormatEffect(std::string_view effect, std::string_view cardName,
                                    std::vector<std::string>* costs = nullptr, bool boldKeywords = true);
    // The rules text of a card of the card text table; empty for an id without texts.
    static std::string GetEffectText(const std::string& id, std::vector<std::string>* costs = nullptr);
    // Chinese and Japanese: takes out the half-empty squares between neighbouring punctuation marks.
    static std::string TightenPunctuation(std::string_view text, std::string_view language);
};

}  // namespace cards
