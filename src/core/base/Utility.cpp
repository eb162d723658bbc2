/*
 * Small helpers for numbers, texts, long loops and chat. TargetFrameRate keeps the time of its
 * last pause in lastFrameTime, which all loops share. FixUTF8String searches for broken sequences
 * that MisDecoded produces from the right characters. GetURLFromText finds a candidate with
 * IndexOfAny and returns it only after IsInDomain has accepted its host.
 */
#include "core/base/Utility.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/base/BuildConfig.h"
#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/base/Url.h"

namespace {

double lastFrameTime = 0;  // real time at the last pause of TargetFrameRate

bool IsInDomain(std::string_view host, const std::string& domain) {
    if (domain.empty()) return false;
    const std::string lower = engine::ToLower(host), wanted = engine::ToLower(domain);
    // The dot keeps out longer names that merely end alike: for "site.x", "my.site.x" belongs to
    // it but "mysite.x" does not.
    return lower == wanted || lower.ends_with("." + wanted);
}

// Decodes each byte as Windows-1252, as the mis-decoded chat texts were.
std::string MisDecoded(std::string_view utf8) {
    static constexpr char32_t HIGH[32] = {0x20AC, 0x81,   0x201A, 0x192,  0x201E, 0x2026, 0x2020, 0x2021,
                                          0x2C6,  0x2030, 0x160,  0x2039, 0x152,  0x8D,   0x17D,  0x8F,
                                          0x90,   0x2018, 0x2019, 0x201C, 0x201D, 0x2022, 0x2013, 0x2014,
                                          0x2DC,  0x2122, 0x161,  0x203A, 0x153,  0x9D,   0x17E,  0x178};
    std::string text;
    // Every byte becomes a character of its own, so a character of three UTF-8 bytes turns into
    // three.
    for (const unsigned char byte : utf8)
        text += engine::ToUtf8(byte >= 0x80 && byte < 0xA0 ? HIGH[byte - 0x80] : char32_t{byte});
    return text;
}

}  // namespace

namespace Utility {

int ClampInt(int value, int minValue, int maxValue) {
    // If minValue is above maxValue, values below minValue give minValue and all others maxValue.
    return value < minValue ? minValue : value < maxValue ? value : maxValue;
}

Routine TargetFrameRate() {
    const double now = engine::Clock::RealTime();
    // Ending without a yield costs the calling loop no frame. After a pause at 5.0, a call at 5.04
    // just ends, while one at 5.12 pauses and sets the mark to 5.12.
    if (now - lastFrameTime < secondsPerFrame) co_return;
    lastFrameTime = now;
    co_yield NextFrame;
}

std::string SecondsToString(int seconds) {
    // A negative time shows as "0:00". Minutes are not split into hours, so 3600 gives "60:00".
    seconds = std::max(seconds, 0);
    return fmt::format("{}:{:02}", seconds / 60, seconds % 60);
}

std::string StringPadZeroes(std::string_view prefix, int num) {
    // Only the first two bytes of the prefix are used: "vault" and 7 give "va007".
    return fmt::format("{}{:03}", prefix.substr(0, 2), num);
}

std::vector<int> GetIntArray(int num) {
    if (num < 0) return {};
    std::vector<int> digits;
    for (const char digit : std::to_string(num)) digits.push_back(digit - '0');
    return digits;
}

int ParseInt(std::string_view text, int defaultValue) { return engine::ParseInt(text).value_or(defaultValue); }

std::string PrettyNum(int num) {
    std::string text = std::to_string(num);
    // Goes from right to left, so a new comma does not shift the places still to come: 1234567
    // gets them at 4, then at 1. The limit of 1 for negative numbers keeps "-123" from becoming
    // "-,123".
    for (int i = static_cast<int>(text.size()) - 3; i > (num < 0 ? 1 : 0); i -= 3)
        text.insert(static_cast<std::size_t>(i), 1, ',');
    return text;
}

int IndexOfAny(std::string_view text, const std::vector<std::string>& texts) {
    std::size_t first = std::string_view::npos;
    // npos is the largest size_t, so a text that is not found never wins the minimum.
    for (const std::string& part : texts) first = std::min(first, text.find(part));
    return first == std::string_view::npos ? -1 : static_cast<int>(first);
}

std::string Utf8ToUtf16(std::string_view text) {
    std::string bytes;
    // Only the low byte of each character counts, and zero bytes are dropped. U+00C3 and U+00A9
    // give the bytes C3 A9, which decode to U+00E9.
    for (const char32_t c : engine::ToCodePoints(text))
        if (c & 0xFF) bytes += static_cast<char>(c & 0xFF);
    return engine::ToUtf8(engine::ToCodePoints(bytes));
}

std::string FixUTF8String(std::string_view chatText) {
    static const std::vector<std::pair<std::string, std::string>> KNOWN = {
        {MisDecoded("\u2019"), "'"},
        {MisDecoded("\U0001F600"), ":smile:"},
        {MisDecoded("\u201C"), "\""},
        {MisDecoded("\u201D"), "\""},
        {MisDecoded("\U0001F644"), ":rolling_eyes:"},
        {MisDecoded("\U0001F602"), ":joy:"},
        {MisDecoded("\U0001F4AA"), ":flex:"},
        {MisDecoded("\U0001F648"), ":see_no_evil:"},
        {MisDecoded("\U0001F937"), ":shrug:"},
        {MisDecoded("\U0001F609"), ":wink:"},
        {MisDecoded("\U0001F44D"), ":like:"},
        {MisDecoded("\U0001F601"), ":grin:"},
        {MisDecoded("\U0001F605"), ":sweat_smile:"},
        {MisDecoded("\U0001F606"), ":laughing:"},
    };
    std::string text(chatText);
    for (const auto& [wrong, right] : KNOWN) text = engine::Replace(text, wrong, right);
    // Compared as unsigned, the bytes of longer UTF-8 characters lie above the space and stay.
    // Tabs and carriage returns go; line feeds stay.
    std::erase_if(text, [](unsigned char c) { return c < ' ' && c != '\n'; });
    return text;
}

std::string GetURLFromText(std::string_view chatText) {
    std::vector<std::string> markers = {"https://", "http://"};
    for (const std::string& domain : {BuildConfig::siteDomain, BuildConfig::tokenDomain})
        if (!domain.empty()) markers.push_back(domain);
    // Without these, a link written with no scheme would start at the bare domain and lose its
    // subdomain.
    for (const char* subdomain : {"www.", "game."})
        if (!BuildConfig::siteDomain.empty()) markers.push_back(subdomain + BuildConfig::siteDomain);
    if (!BuildConfig::tokenDomain.empty()) markers.push_back("www." + BuildConfig::tokenDomain);

    // The earliest marker wins, whatever its order in the list, so a scheme is found before the
    // domain behind it.
    const int start = IndexOfAny(chatText, markers);
    if (start < 0) return {};
    std::string_view rest = chatText.substr(static_cast<std::size_t>(start));
    const std::string link = engine::Replace(rest.substr(0, rest.find_first_of(" \n\t")), "</color>", "");
    const std::string host = engine::HostOf(link);
    // A marker may stand anywhere, even in another site's path, so the host itself decides. Only
    // the first link is looked at: a foreign one gives nothing, even if an own one follows.
    if (!engine::IsPlainAddress(link) ||
        (!IsInDomain(host, BuildConfig::siteDomain) && !IsInDomain(host, BuildConfig::tokenDomain)))
        return {};
    return link.starts_with("http") ? link : "https://" + link;
}

}  // namespace Utility
