/*
 * Chooses between the regular and the compact layout. A forced mode wins, then the theme's switch,
 * and only then does Detect judge the screen.
 */
#include "core/ui/UIDensity.h"

#include <algorithm>

#include "core/ui/UITheme.h"
#include "engine/App.h"

static std::optional<UIDensityMode> forced;

std::optional<UIDensityMode> UIDensity::Override() { return forced; }

void UIDensity::SetOverride(std::optional<UIDensityMode> mode) {
    forced = mode;
    // Fires after the mode is stored, so listeners that ask Current get the new one.
    Changed()();
}

engine::Signal<>& UIDensity::Changed() {
    static engine::Signal<> changed;
    return changed;
}

UIDensityMode UIDensity::Current() {
    if (forced) return *forced;
    if (!UITheme::Current().UseCompactOnPhones) return UIDensityMode::Regular;
    const engine::App& app = engine::App::Get();
    return Detect(int(app.ScreenSize().y), app.Dpi(), false);
}

UIDensityMode UIDensity::Detect(int screenHeightPixels, float dpi, bool isMobile) {
    const auto compactIf = [](bool compact) { return compact ? UIDensityMode::Compact : UIDensityMode::Regular; };
    // Height in inches: 1080 pixels are 11.25 at 96 dpi, regular, but 2.7 at 400 dpi, compact
    // under the default limit of 4.5.
    if (dpi > 0) return compactIf(float(screenHeightPixels) / dpi < UITheme::Current().CompactMaxHeightInches);
    if (!isMobile) return UIDensityMode::Regular;
    // Phones are longer than tablets.
    const glm::vec2 screen = engine::App::Get().ScreenSize();
    return compactIf(std::max(screen.x, screen.y) / std::max(std::min(screen.x, screen.y), 1.f) > 1.65f);
}
