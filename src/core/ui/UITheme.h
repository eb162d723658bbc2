#pragma once
#include "core/ui/SegmentSprites.h"
#include "core/ui/UIDensity.h"
#include "engine/render/Types.h"

// Colours, sizes and sprites that the newer screens share. data/ui-theme.json changes what stands here; the sprites
// are the pictures of their names in GUI/theme.
class UITheme {
public:
    static UITheme& Current();

    float CanvasHeight(UIDensityMode mode) const {
        return mode == UIDensityMode::Compact ? CompactCanvasHeight : RegularCanvasHeight;
    }
    float DeckPanelWidthFor(UIDensityMode mode) const {  // a fraction of the parent's
        return mode == UIDensityMode::Compact ? DeckPanelWidthCompact : DeckPanelWidth;
    }

    engine::Color Background{0.06f, 0.07f, 0.08f, 1}, Panel{0.09f, 0.12f, 0.15f, 0.92f},
        PanelLight{0.15f, 0.19f, 0.23f, 0.92f}, Accent{0.55f, 0.70f, 0.80f, 1}, AccentBright{0.78f, 0.90f, 0.98f, 1},
        Crimson{0.56f, 0.11f, 0.11f, 1}, CrimsonBright{0.75f, 0.22f, 0.17f, 1}, Amber{0.82f, 0.54f, 0.16f, 1},
        Text{0.92f, 0.94f, 0.96f, 1}, TextMuted{0.60f, 0.66f, 0.72f, 1}, TextFlavor{0.74f, 0.79f, 0.84f, 1},
        TextOnButton{1, 1, 1, 1}, Dimmed{0.35f, 0.35f, 0.42f, 1}, Overlay{0, 0, 0, 0.72f};

    std::string TitleFont = "title", BodyFont = "body";
    float TextSmall = 24, TextBody = 28, TextTitle = 36, TextLarge = 52;

    // Canvas units.
    float MinTapSize = 72, Spacing = 12, Gutter = 24, TopBarHeight = 110, BottomBarHeight = 100, DeckRowHeight = 76,
          CardCaptionHeight = 36, DeckPanelMinWidth = 560, RegularCanvasHeight = 1080, CompactCanvasHeight = 600;
    float DeckPanelWidth = 0.30f, DeckPanelWidthCompact = 0.42f;
    float CardAspect = 0.714f;  // width by height

    bool UseCompactOnPhones = false;  // else every screen is a regular one
    float CompactMaxHeightInches = 3.5f;

    engine::SpritePtr PanelFrame, PanelTall, PanelWide, ButtonRail, ButtonRailHighlight, ButtonPlay, ButtonPlayPressed,
        ButtonSquare, SegmentNormal, SegmentSelected, Nameplate, Pill, Badge, AvatarRing, DeckPanel, HeroHeader,
        HeroHeaderOpen, ShadeRight, DeckNameBar, Row, RowHighlight, CostGem, ButtonMinus, ButtonPlus, ButtonDark,
        ButtonDarkPressed, ButtonBack, ButtonTest, ButtonSave, ButtonSavePressed, SearchField, Coin, CoinSelected,
        TypeBar, TabNormal, TabSelected, TabDivider;
    SegmentSprites Segments;

private:
    void Load();
};
