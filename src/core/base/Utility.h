#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/base/Routine.h"
#include "engine/base/Random.h"

// Small services that everything shares. Addresses are opened by engine::OpenUrl.
namespace Utility {

int ClampInt(int value, int minValue, int maxValue);

// With the local generator, not the match's.
template <typename List>
void ShuffleList(List& list) {
    for (std::size_t left = list.size(); left > 1; --left)
        std::swap(list[left - 1], list[static_cast<std::size_t>(engine::Random::Range(0, static_cast<int>(left)))]);
}

// Yield it in every pass of a long loop: it gives a frame back whenever 0.1 seconds have passed.
Routine TargetFrameRate();
inline constexpr int minFramesPerSecond = 10;
inline constexpr float secondsPerFrame = 0.1f;

// 61 gives "1:01".
std::string SecondsToString(int seconds);
// "va" and 7 give "va007". num is 0 to 999.
std::string StringPadZeroes(std::string_view prefix, int num);
// The decimal digits, most significant first; none for a negative number.
std::vector<int> GetIntArray(int num);
int ParseInt(std::string_view text, int defaultValue);
// 1234567 gives "1,234,567".
std::string PrettyNum(int num);
// The smallest byte position of any of the texts, or -1.
int IndexOfAny(std::string_view text, const std::vector<std::string>& texts);

// Decodes the UTF-8 bytes that the text's characters carry, one byte each.
std::string Utf8ToUtf16(std::string_view text);
// A chat text as it was written: emoji and quotes that arrive with their encoding broken are mended.
std::string FixUTF8String(std::string_view chatText);
// The first link of a chat text when it leads to one of the game's own sites, else nothing.
std::string GetURLFromText(std::string_view chatText);

}  // namespace Utility
