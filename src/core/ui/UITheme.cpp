#include "core/ui/UITheme.h"

#include <memory>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneBuilder.h"

using namespace engine;

constexpr const char* FILE_NAME = "ui-theme.json";

UITheme& UITheme::Current() {
    static const auto theme = [] {
        auto made = std::make_unique<UITheme>();
        if (Files::Find(FILE_NAME))
            Guarded("Theme", [&] { made->Load(); });
        else
            Log::Warning("UITheme asset not found in Resources, using defaults");
        return made;
    }();
    return *theme;
}

void UITheme::Load() {
    Json file = Styles::ReadFile(FILE_NAME);
    SceneContext context;
    const auto field = [&](const char* name, auto& target) {
        const auto found = file.find(name);
        if (found == file.end()) return;
        engine::Read(SceneValue(&*found, context, std::string(FILE_NAME) + ": " + name), target);
        file.erase(found);
    };
#define FIELD(name) field(#name, name)
    FIELD(Background), FIELD(Panel), FIELD(PanelLight), FIELD(Accent), FIELD(AccentBright), FIELD(Crimson);
    FIELD(CrimsonBright), FIELD(Amber), FIELD(Text), FIELD(TextMuted), FIELD(TextFlavor), FIELD(TextOnButton);
    FIELD(Dimmed), FIELD(Overlay), FIELD(TitleFont), FIELD(BodyFont);
    FIELD(TextSmall), FIELD(TextBody), FIELD(TextTitle), FIELD(TextLarge);
    FIELD(MinTapSize), FIELD(Spacing), FIELD(Gutter), FIELD(TopBarHeight), FIELD(BottomBarHeight), FIELD(DeckRowHeight);
    FIELD(CardCaptionHeight), FIELD(DeckPanelMinWidth), FIELD(RegularCanvasHeight), FIELD(CompactCanvasHeight);
    FIELD(DeckPanelWidth), FIELD(DeckPanelWidthCompact), FIELD(CardAspect);
    FIELD(UseCompactOnPhones), FIELD(CompactMaxHeightInches);
#undef FIELD
    for (auto& [name, value] : file.items()) Log::Error("{}: there is no field \"{}\"", FILE_NAME, name);

#define SPRITE(name) name = Sprite::Load("GUI/theme/" #name)
    SPRITE(PanelFrame), SPRITE(PanelTall), SPRITE(PanelWide), SPRITE(ButtonRail), SPRITE(ButtonRailHighlight);
    SPRITE(ButtonPlay), SPRITE(ButtonPlayPressed), SPRITE(ButtonSquare), SPRITE(SegmentNormal), SPRITE(SegmentSelected);
    SPRITE(Nameplate), SPRITE(Pill), SPRITE(Badge), SPRITE(AvatarRing), SPRITE(DeckPanel), SPRITE(HeroHeader);
    SPRITE(HeroHeaderOpen), SPRITE(ShadeRight), SPRITE(DeckNameBar), SPRITE(Row), SPRITE(RowHighlight), SPRITE(CostGem);
    SPRITE(ButtonMinus), SPRITE(ButtonPlus), SPRITE(ButtonDark), SPRITE(ButtonDarkPressed), SPRITE(ButtonBack);
    SPRITE(ButtonTest), SPRITE(ButtonSave), SPRITE(ButtonSavePressed), SPRITE(SearchField), SPRITE(Coin);
    SPRITE(CoinSelected), SPRITE(TypeBar), SPRITE(TabNormal), SPRITE(TabSelected), SPRITE(TabDivider);
#undef SPRITE
    const auto segment = [](const char* name) { return Sprite::Load(std::string("GUI/theme/") + name); };
    Segments = {segment("NormalFirst"),   segment("NormalMiddle"),   segment("NormalLast"),
                segment("SelectedFirst"), segment("SelectedMiddle"), segment("SelectedLast")};
}
