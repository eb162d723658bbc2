#pragma once
#include "core/ui/UIDensity.h"
#include "engine/base/Types.h"

// Sizes and colours that the code of the newer screens shares. Colours come from data/styles.json.
class UITheme {
public:
    static UITheme& Current();

    float CanvasHeight(UIDensityMode mode) const {
        return mode == UIDensityMode::Compact ? CompactCanvasHeight : RegularCanvasHeight;
    }
    float DeckPanelWidthFor(UIDensityMode mode) const {  // a fraction of the parent's
        return mode == UIDensityMode::Compact ? DeckPanelWidthCompact : DeckPanelWidth;
    }

    engine::Color Background = Named("background"), AccentBright = Named("accent-bright"), Amber = Named("amber"),
                  CrimsonBright = Named("crimson-bright"), Text = Named("text"), TextMuted = Named("muted");
    engine::Color TextOnButton{1, 1, 1, 1}, Dimmed{0.35f, 0.35f, 0.42f, 1};

    // Canvas units.
    float DeckPanelMinWidth = 560, RegularCanvasHeight = 1080, CompactCanvasHeight = 600;
    float DeckPanelWidth = 0.30f, DeckPanelWidthCompact = 0.42f;
    float CardAspect = 0.714f;  // width by height

    bool UseCompactOnPhones = true;       // and in windows as small; else every screen is a regular one
    float CompactMaxHeightInches = 4.5f;  // below it, the texts of a regular screen can hardly be read

private:
    static engine::Color Named(const char* color);
};
