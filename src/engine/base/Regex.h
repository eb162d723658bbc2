#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A compiled regular expression over UTF-8 texts. \w, \d and \s follow Unicode. Compile once (a static const)
// and use often; a pattern that does not compile throws std::invalid_argument.
class Regex {
public:
    enum Options { None = 0, IgnoreCase = 1, Multiline = 2, DotAll = 4 };

    // Copies of what was matched, so it may outlive the text.
    struct Match {
        std::size_t start = 0, length = 0;  // in bytes
        // Group 0 is the whole match; a group that took no part is empty and not matched.
        std::vector<std::string> groups;
        std::vector<bool> matched;
        const std::string& operator[](std::size_t group) const { return groups.at(group); }
    };
    using Replacer = std::function<std::string(const Match&)>;

    explicit Regex(std::string_view pattern, int options = None);

    bool IsMatch(std::string_view text) const { return Find(text).has_value(); }
    // The first match at or after the byte position.
    std::optional<Match> Find(std::string_view text, std::size_t from = 0) const;
    std::vector<Match> FindAll(std::string_view text) const;

    std::string Replace(std::string_view text, const Replacer& replacer) const;
    // In the replacement $1 or ${1} stands for group 1, $0 for the match, $$ for a dollar sign.
    std::string Replace(std::string_view text, std::string_view replacement) const;

private:
    std::shared_ptr<void> code;
};

}  // namespace engine
