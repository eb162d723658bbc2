#include "deckbuilder/AppearancePicker.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "presentation/CardFace.h"
#include "presentation/CardPictures.h"
#include "presentation/DelayedLoadTexture.h"
#include "session/GameManager.h"

using namespace engine;

void AppearanceTileView::Bind(int cosmetic, bool isSelected) {
    Selected->SetActive(isSelected);
    if (std::exchange(card, cosmetic) == cosmetic && Art->sprite) return;
    Art->sprite = nullptr;
    Art->SetEnabled(false);
    Label->text = card ? DeckCardInfo::Get(card).Name : Loc::T("DB_NONE");
    if (card) CoroutineManager::Start(LoadPicture(card), Ref(this));
}

// Until it is here, and if it never comes, the tile says what it is.
Routine AppearanceTileView::LoadPicture(int wanted) {
    const CosmeticKind kind = DeckCardInfo::GetCosmeticKind(wanted);
    const bool isPortrait = kind == CosmeticKind::AltHeroArt;
    const char* word = kind == CosmeticKind::Sleeve ? "back" : kind == CosmeticKind::Playmat ? "playmat" : "pet";
    const auto names = isPortrait ? CardFace::ArtNames(TemporaryCard(wanted))
                                  : std::vector{fmt::format("{}{:03}", word, DeckCardInfo::Get(wanted).Number)};
    const std::string folder = isPortrait ? CardPictures::FOLDER : "512";
    co_yield DelayedLoadTexture::Arrival(names, folder);
    const std::string found = DelayedLoadTexture::FirstHere(names, folder);
    if (wanted != card || found.empty()) co_return;
    Art->sprite = Sprite::Of(isPortrait ? CardPictures::Local(found) : DelayedLoadTexture::Find(found));
    Art->SetEnabled(true);
    Label->text.clear();
}

void AppearanceTileView::Describe(Type<AppearanceTileView>& type) {
    type.Field("button", &AppearanceTileView::Button).Required();
    type.Field("art", &AppearanceTileView::Art).Required();
    type.Field("label", &AppearanceTileView::Label).Required();
    type.Field("selected", &AppearanceTileView::Selected).Required();
}

void AppearancePickerView::OnCreated() {
    cardCell = Grid->cell;
    Tabs->Changed.Add([this](int) { Refresh(); });
}

void AppearancePickerView::Show(const DeckBuilderModel& shown) {
    model = &shown;
    Open();
    Tabs->SetSelected(0);
    Refresh();
}

void AppearancePickerView::Refresh() {
    if (!IsOpen()) return;
    const CosmeticKind kind = Kind();
    Grid->cell = kind == CosmeticKind::Playmat ? glm::vec2(cardCell.x * PlaymatAspect, cardCell.x) : cardCell;
    std::vector<int> choices = model->OwnedCosmetics(kind);
    if (kind == CosmeticKind::AltHeroArt)
        std::erase_if(choices, [&](int art) { return model->CanAdd(art) != DeckAddResult::Ok; });
    choices.insert(choices.begin(), 0);
    for (size_t i = 0; i < std::max(choices.size(), tiles.size()); ++i) {
        if (i == tiles.size()) {
            AppearanceTileView* tile = Instantiate(*TileTemplate, &Grid->Owner());
            tile->Button->clicked.Add([this, tile] {
                GameManager::PressedGUIButton();
                Chosen(Kind(), tile->Card());
            });
            tiles.emplace_back(tile);
        }
        tiles[i]->Owner().SetActive(i < choices.size());
        if (i < choices.size()) tiles[i]->Bind(choices[i], choices[i] == model->Cosmetic(kind));
    }
    Empty->Owner().SetActive(choices.size() == 1);
    Empty->text = Loc::T(kind == CosmeticKind::AltHeroArt ? "DB_NO_ALT_ART" : "DB_NONE_OWNED");
}

void AppearancePickerView::Describe(Type<AppearancePickerView>& type) {
    type.Field("tabs", &AppearancePickerView::Tabs).Required();
    type.Field("grid", &AppearancePickerView::Grid).Required();
    type.Field("tileTemplate", &AppearancePickerView::TileTemplate).Required();
    type.Field("empty", &AppearancePickerView::Empty).Required();
    type.Field("playmatAspect", &AppearancePickerView::PlaymatAspect);
    DescribeSheet(type);
}
