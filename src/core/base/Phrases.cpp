/*
 * Looks a sentence up twice: first trimmed but otherwise as it stands, then with its numbers
 * swapped for places, so that one phrase serves any numbers.
 */
#include "core/base/Phrases.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>
#include <vector>

#include "engine/base/Regex.h"
#include "engine/base/Strings.h"

std::string Translated(std::string_view sentence, const nlohmann::json& phrases) {
    static const engine::Regex number("[0-9]+");
    const std::string line(engine::Trim(sentence));
    if (const auto found = phrases.find(line); found != phrases.end() && found->is_string()) return *found;

    std::vector<std::string> numbers;
    // "Won 3 of 10" becomes the key "Won {0} of {1}", while numbers keeps "3" and "10" for the
    // translation.
    const std::string key = number.Replace(line, [&](const engine::Regex::Match& match) {
        numbers.push_back(match[0]);
        return fmt::format("{{{}}}", numbers.size() - 1);
    });
    const auto found = phrases.find(key);
    // The untranslated sentence goes back with its outer spaces.
    if (found == phrases.end() || !found->is_string()) return std::string(sentence);
    std::string text = found->get<std::string>();
    for (std::size_t i = 0; i < numbers.size(); ++i) text = engine::Replace(text, fmt::format("{{{}}}", i), numbers[i]);
    return text;
}
