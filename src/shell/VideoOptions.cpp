/*
 * Offers the screen sizes of the display and applies and remembers the chosen one. Sizes travel as
 * text such as "1280x720", both in the preferences and to the callers. Start restores the stored
 * size or falls back to the display's first mode, and both ways end in SetResolution, which also
 * writes the preferences.
 */
#include "shell/VideoOptions.h"

#include <algorithm>
#include <glm/glm.hpp>

#include "core/base/GamePrefs.h"
#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"

using namespace engine;

namespace {

constexpr glm::ivec2 SMALLEST{640, 480};

std::string TextOf(glm::ivec2 size) { return fmt::format("{}x{}", size.x, size.y); }

// 0, 0 for a text that is no resolution.
glm::ivec2 Parse(const std::string& resolution) {
    const auto parts = Split(resolution, "x");
    // "1280" has one part and gives 0, 0; in "1280xabc" only the height becomes 0. Both fail the
    // tests of the callers.
    if (parts.size() != 2) return {0, 0};
    return {ParseInt(parts[0]).value_or(0), ParseInt(parts[1]).value_or(0)};
}

}  // namespace

std::vector<std::string> VideoOptions::GetResolutions() {
    std::vector<std::string> found;
    for (const auto [width, height] : App::Get().ScreenModes())
        if (width >= SMALLEST.x && height >= SMALLEST.y) found.push_back(TextOf({width, height}));
    return found;
}

std::string VideoOptions::GetResolution() { return GamePrefs::GetString("videoRes"); }
bool VideoOptions::IsFullscreen() { return GamePrefs::GetBool("videoFullscreen"); }

bool VideoOptions::IsValidResolution(const std::string& resolution) {
    const glm::ivec2 size = Parse(resolution);
    // Both sides must reach the minimum: "1280x400" is refused for its height.
    return size.x >= SMALLEST.x && size.y >= SMALLEST.y;
}

void VideoOptions::SetResolution(const std::string& resolution, bool fullscreen) {
    const glm::ivec2 size = Parse(resolution);
    // Asks only for positive sides, not for the minimum size; callers that care use
    // IsValidResolution first.
    if (size.x <= 0 || size.y <= 0) return;
    Log::Info("Setting resolution to {} fullscreen: {}", TextOf(size), fullscreen);
    App::Get().SetScreen(size.x, size.y, fullscreen);
    GamePrefs::SetString("videoRes", TextOf(size));
    GamePrefs::SetBool("videoFullscreen", fullscreen);
}

void VideoOptions::Start() {
    const auto modes = App::Get().ScreenModes();
    if (modes.empty()) return;  // no display: the size that was asked for stays
    if (IsValidResolution(GetResolution())) return SetResolution(GetResolution(), IsFullscreen());
    // Reached on a first start too, when no size is stored, since an empty text is not valid.
    SetResolution(TextOf({modes[0].width, modes[0].height}), true);
}
