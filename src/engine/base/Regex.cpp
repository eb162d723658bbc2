/*
 * Wraps PCRE2. The constructor compiles the pattern; Find runs it and copies the groups out;
 * FindAll repeats Find from the end of each match, and both forms of Replace rebuild the text from
 * what FindAll returns. Copies of a Regex share the compiled code, which matching only reads,
 * while each Find makes its own match data.
 */
#include "engine/base/Regex.h"

#include <fmt/format.h>

#include <cctype>
#include <stdexcept>
// Must be defined before pcre2.h is included: it makes the plain pcre2_ names stand for the 8-bit
// functions.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

namespace engine {
namespace {

std::string ErrorText(int error) {
    unsigned char text[256];
    pcre2_get_error_message(error, text, sizeof text);
    return reinterpret_cast<const char*>(text);
}

// Fills in the references to groups. A $ that starts no complete reference, or names a group the
// pattern lacks, is copied as it stands, and reading goes on right after it.
std::string Expand(std::string_view replacement, const Regex::Match& match) {
    std::string result;
    for (std::size_t i = 0; i < replacement.size(); ++i) {
        const auto rest = replacement.substr(i + 1);
        if (replacement[i] != '$' || rest.empty()) {
            result += replacement[i];
            continue;
        }
        if (rest[0] == '$') {
            result += '$';
            ++i;
            continue;
        }
        const bool braced = rest[0] == '{';
        // A brace moves the first digit from rest[0] to rest[1], so braced serves as the starting
        // index.
        std::size_t end = braced, group = 0;
        // The limit keeps a long run of digits from overflowing: 999 may still grow to 9999, then
        // reading stops.
        while (end < rest.size() && std::isdigit(static_cast<unsigned char>(rest[end])) && group < 1000)
            group = group * 10 + static_cast<std::size_t>(rest[end++] - '0');
        const bool complete = end > std::size_t{braced} && (!braced || (end < rest.size() && rest[end] == '}'));
        if (!complete || group >= match.groups.size()) {
            result += '$';
            continue;
        }
        result += match.groups[group];
        // For "${12}" end is 3, the brace's place in rest; 1 more puts i on that brace, and the
        // loop's own step passes it.
        i += end + braced;
    }
    return result;
}

}  // namespace

Regex::Regex(std::string_view pattern, int options) {
    // The last flag lets matching go on around bytes that are no UTF-8, where PCRE2 would
    // otherwise report an error.
    unsigned flags = PCRE2_UTF | PCRE2_UCP | PCRE2_MATCH_INVALID_UTF;
    if (options & IgnoreCase) flags |= PCRE2_CASELESS;
    if (options & Multiline) flags |= PCRE2_MULTILINE;
    if (options & DotAll) flags |= PCRE2_DOTALL;
    int error = 0;
    std::size_t offset = 0;
    auto* compiled =
        pcre2_compile(reinterpret_cast<PCRE2_SPTR>(pattern.data()), pattern.size(), flags, &error, &offset, nullptr);
    if (!compiled)
        throw std::invalid_argument(
            fmt::format("Regular expression \"{}\", position {}: {}", pattern, offset, ErrorText(error)));
    pcre2_jit_compile(compiled, PCRE2_JIT_COMPLETE);  // without it matching is only slower
    code = std::shared_ptr<void>(compiled, [](void* c) { pcre2_code_free(static_cast<pcre2_code*>(c)); });
}

std::optional<Regex::Match> Regex::Find(std::string_view text, std::size_t from) const {
    if (from > text.size()) return std::nullopt;
    const auto* compiled = static_cast<const pcre2_code*>(code.get());
    const std::unique_ptr<pcre2_match_data, decltype(&pcre2_match_data_free)> data(
        pcre2_match_data_create_from_pattern(compiled, nullptr), pcre2_match_data_free);
    // An empty view may hold a null pointer, so it is swapped for a real address.
    const char* subject = text.data() ? text.data() : "";
    const int count =
        pcre2_match(compiled, reinterpret_cast<PCRE2_SPTR>(subject), text.size(), from, 0, data.get(), nullptr);
    if (count == PCRE2_ERROR_NOMATCH) return std::nullopt;
    if (count < 0) throw std::runtime_error("Regular expression: " + ErrorText(count));

    const std::size_t* offsets = pcre2_get_ovector_pointer(data.get());
    // With \K in a lookahead the start can lie after the end; the length is then 0 instead of
    // wrapping round.
    Match match{offsets[0], offsets[1] > offsets[0] ? offsets[1] - offsets[0] : 0, {}, {}};
    for (unsigned i = 0; i < pcre2_get_ovector_count(data.get()); ++i) {
        // count is one more than the highest group that took part. For (a)|(b), "a" gives 2, so
        // group 2 lies beyond it; "b" gives 3, with group 1 marked unset.
        const bool matched = static_cast<int>(i) < count && offsets[2 * i] != PCRE2_UNSET;
        match.matched.push_back(matched);
        match.groups.emplace_back(matched ? text.substr(offsets[2 * i], offsets[2 * i + 1] - offsets[2 * i])
                                          : std::string_view{});
    }
    return match;
}

std::vector<Regex::Match> Regex::FindAll(std::string_view text) const {
    std::vector<Match> matches;
    // An empty match at the very end moves from past the text's size, where Find returns nothing
    // and the loop ends.
    for (std::size_t from = 0; auto match = Find(text, from);) {
        from = match->start + match->length;
        if (match->length == 0) {  // step over one whole code point, or the same empty match is found for ever
            ++from;
            while (from < text.size() && (text[from] & 0xC0) == 0x80) ++from;
        }
        matches.push_back(std::move(*match));
    }
    return matches;
}

std::string Regex::Replace(std::string_view text, const Replacer& replacer) const {
    std::string result;
    // How much of the text is already in the result, either copied or replaced.
    std::size_t copied = 0;
    for (const Match& match : FindAll(text)) {
        result.append(text, copied, match.start - copied).append(replacer(match));
        copied = match.start + match.length;
    }
    return result.append(text, copied);
}

std::string Regex::Replace(std::string_view text, std::string_view replacement) const {
    return Replace(text, [&](const Match& match) { return Expand(replacement, match); });
}

}  // namespace engine
