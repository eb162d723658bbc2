/*
 * Lists the cosmetics of one kind as tiles and reports a click on one through a signal. Show keeps
 * a pointer to the model, and Refresh, run then and at each change of tab, asks it for the cards
 * and binds them to tiles that are reused. A tile loads its picture in a routine of its own, which
 * may end after the tile has moved on to another card.
 */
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
    selected->SetActive(isSelected);
    // Stores the new card and compares the old one. The same card is skipped only once its picture
    // is there; "none" never has one, so its label is set even on a new tile, whose card is
    // already 0.
    if (std::exchange(card, cosmetic) == cosmetic && art->sprite) return;
    art->sprite = nullptr;
    art->SetEnabled(false);
    label->text = card ? DeckCardInfo::Get(card).name : Loc::T("DB_NONE");
    if (card) CoroutineManager::Start(LoadPicture(card), Ref(this));
}

// Until it is here, and if it never comes, the tile says what it is.
Routine AppearanceTileView::LoadPicture(int wanted) {
    const CosmeticKind kind = DeckCardInfo::GetCosmeticKind(wanted);
    const bool isPortrait = kind == CosmeticKind::AltHeroArt;
    const char* word = kind == CosmeticKind::Sleeve ? "back" : kind == CosmeticKind::Playmat ? "playmat" : "pet";
    // Hero art goes by the names of the card's face, the other kinds by word and padded number: a
    // sleeve with number 7 is "back007".
    const auto names = isPortrait ? CardFace::ArtNames(TemporaryCard(wanted))
                                  : std::vector{fmt::format("{}{:03}", word, DeckCardInfo::Get(wanted).number)};
    const std::string folder = isPortrait ? CardPictures::FOLDER : "512";
    co_yield DelayedLoadTexture::Arrival(names, folder);
    const std::string found = DelayedLoadTexture::FirstHere(names, folder);
    // The tile may have been bound to another card during the wait; a late picture must not
    // replace the newer one.
    if (wanted != card || found.empty()) co_return;
    art->sprite = Sprite::Of(isPortrait ? CardPictures::Local(found) : DelayedLoadTexture::Find(found));
    art->SetEnabled(true);
    label->text.clear();
}

void AppearanceTileView::Describe(Type<AppearanceTileView>& type) {
    FIELD(button).Required();
    FIELD(art).Required();
    FIELD(label).Required();
    FIELD(selected).Required();
}

void AppearancePickerView::OnCreated() {
    // Kept before Refresh first overwrites the grid's cell, since each later size is derived from
    // it.
    cardCell = grid->cell;
    tabs->Changed.Add([this](int) { Refresh(); });
}

void AppearancePickerView::Show(const DeckBuilderModel& shown) {
    model = &shown;
    // Must come before Refresh, which does nothing while the sheet is closed.
    Open();
    tabs->SetSelected(0);
    Refresh();
}

void AppearancePickerView::Refresh() {
    if (!IsOpen()) return;
    const CosmeticKind kind = Kind();
    // Playmats lie on their side: a card cell of 100 by 140 becomes 183 by 100 at the default
    // aspect.
    grid->cell = kind == CosmeticKind::Playmat ? glm::vec2(cardCell.x * playmatAspect, cardCell.x) : cardCell;
    std::vector<int> choices = model->OwnedCosmetics(kind);
    if (kind == CosmeticKind::AltHeroArt)
        std::erase_if(choices, [&](int art) { return model->CanAdd(art) != DeckAddResult::Ok; });
    choices.insert(choices.begin(), 0);
    // Runs to the larger count, so that surplus tiles are hidden: with 3 choices and 5 tiles, the
    // last two go inactive and wait for reuse.
    for (size_t i = 0; i < std::max(choices.size(), tiles.size()); ++i) {
        if (i == tiles.size()) {
            AppearanceTileView* tile = Instantiate(*tileTemplate, &grid->Owner());
            tile->button->clicked.Add([this, tile] {
                GameManager::PressedGUIButton();
                // Asks the tile for its card at the click, because the same tile is bound to
                // different cards over time.
                chosen(Kind(), tile->Card());
            });
            tiles.emplace_back(tile);
        }
        tiles[i]->Owner().SetActive(i < choices.size());
        if (i < choices.size()) tiles[i]->Bind(choices[i], choices[i] == model->Cosmetic(kind));
    }
    // The entry for "none" is always there, so a single choice means there is nothing else to
    // pick.
    empty->Owner().SetActive(choices.size() == 1);
    empty->text = Loc::T(kind == CosmeticKind::AltHeroArt ? "DB_NO_ALT_ART" : "DB_NONE_OWNED");
}

void AppearancePickerView::Describe(Type<AppearancePickerView>& type) {
    FIELD(tabs).Required();
    FIELD(grid).Required();
    FIELD(tileTemplate).Required();
    FIELD(empty).Required();
    FIELD(playmatAspect);
    DescribeSheet(type);
}
