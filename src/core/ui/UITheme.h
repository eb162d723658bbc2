#pragma once
#include "core/ui/SegmentSprites.h"
#include "core/ui/UIDensity.h"
#include "engine/base/Types.h"

// Sizes, colours and sprites that the code of the newer screens shares. Colours come from data/styles.json, sprites are
// the pictures of their names in GUI/theme.
class UITheme {
public:
    static UITheme& Current();

    float CanvasHeight(UIDensityMode mode) const {
        return mode == UIDensityMode::Compact ? CompactCanvasHeight : RegularCanvasHeight;
    }
    float DeckPanelWidthFor(UIDensityMode mode) const {  // a fraction of the parent's
        return mode == UIDensityMode::Compact ? DeckPanelWidthCompact : DeckPanelWidth;
    }

    engine::Color Background = Named("background"), Panel = Named("panel"), PanelLight = Named("panel-light"),
                  Accent = Named("accent"), AccentBright = Named("accent-bright"), Crimson = Named("crimson"),
                  CrimsonBright = Named("crimson-bright"), Amber = Named("amber"), Text = Named("text"),
                  TextMuted = Named("muted"), TextFlavor = Named("flavor"), Overlay = Named("overlay");
    engine::Color TextOnButton{1, 1, 1, 1}, Dimmed{0.35f, 0.35f, 0.42f, 1};

    std::string TitleFont = "title", BodyFont = "body";
    float TextSmall = 24, TextBody = 28, TextTitle = 36, TextLarge = 52;

    // Canvas units.
    float MinTapSize = 72, Spacing = 12, Gutter = 24, TopBarHeight = 110, BottomBarHeight = 100, DeckRowHeight = 76,
          CardCaptionHeight = 36, DeckPanelMinWidth = 560, RegularCanvasHeight = 1080, CompactCanvasHeight = 600;
    float DeckPanelWidth = 0.30f, DeckPanelWidthCompact = 0.42f;
    float CardAspect = 0.714f;  // width by height

    bool UseCompactOnPhones = true;       // and in windows as small; else every screen is a regular one
    float CompactMaxHeightInches = 4.5f;  // below it, the texts of a regular screen can hardly be read

    engine::SpritePtr PanelFrame = Shape("PanelFrame"), PanelTall = Shape("PanelTall"), PanelWide = Shape("PanelWide"),
                      ButtonRail = Shape("ButtonRail"), ButtonRailHighlight = Shape("ButtonRailHighlight"),
                      ButtonPlay = Shape("ButtonPlay"), ButtonPlayPressed = Shape("ButtonPlayPressed"),
                      ButtonSquare = Shape("ButtonSquare"), SegmentNormal = Shape("SegmentNormal"),
                      SegmentSelected = Shape("SegmentSelected"), Nameplate = Shape("Nameplate"), Pill = Shape("Pill"),
                      Badge = Shape("Badge"), AvatarRing = Shape("AvatarRing"), DeckPanel = Shape("DeckPanel"),
                      HeroHeader = Shape("HeroHeader"), HeroHeaderOpen = Shape("HeroHeaderOpen"),
                      ShadeRight = Shape("ShadeRight"), DeckNameBar = Shape("DeckNameBar"), Row = Shape("Row"),
                      RowHighlight = Shape("RowHighlight"), CostGem = Shape("CostGem"),
                      ButtonMinus = Shape("ButtonMinus"), ButtonPlus = Shape("ButtonPlus"),
                      ButtonDark = Shape("ButtonDark"), ButtonDarkPressed = Shape("ButtonDarkPressed"),
                      ButtonBack = Shape("ButtonBack"), ButtonTest = Shape("ButtonTest"),
                      ButtonSave = Shape("ButtonSave"), ButtonSavePressed = Shape("ButtonSavePressed"),
                      SearchField = Shape("SearchField"), Coin = Shape("Coin"), CoinSelected = Shape("CoinSelected"),
                      TypeBar = Shape("TypeBar"), TabNormal = Shape("TabNormal"), TabSelected = Shape("TabSelected"),
                      TabDivider = Shape("TabDivider");
    SegmentSprites Segments{Shape("NormalFirst"),   Shape("NormalMiddle"),   Shape("NormalLast"),
                            Shape("SelectedFirst"), Shape("SelectedMiddle"), Shape("SelectedLast")};

private:
    static engine::Color Named(const char* color);
    static engine::SpritePtr Shape(const char* name);
};
