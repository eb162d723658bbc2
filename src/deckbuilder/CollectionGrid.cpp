#include "deckbuilder/CollectionGrid.h"

#include <algorithm>
#include <cmath>

#include "core/base/Loc.h"
#include "core/ui/UITheme.h"
#include "deckbuilder/CardDragging.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"

using namespace engine;

constexpr glm::vec2 LEAST_ROOM{200, 300};

void CardTileView::Bind(const DeckLibraryEntry* entry) {
    Owner().SetActive(entry != nullptr);
    card = entry ? entry->Info->Normalized : 0;
    if (!entry) return Face->Hide();
    DeckCount->text = entry->InDeck ? "x" + std::to_string(entry->InDeck) : "";
    Owned->text = std::to_string(entry->Owned);
    const bool isOutOfReach = entry->CanAdd == DeckAddResult::WrongClass || entry->CanAdd == DeckAddResult::NoHero;
    Face->SetTint(isOutOfReach ? UITheme::Current().Dimmed : Color{});
    Face->Show(entry->OwnedVariants[0]);
}

void CardTileView::Describe(Type<CardTileView>& type) {
    type.Field("face", &CardTileView::Face).Required();
    type.Field("deckCount", &CardTileView::DeckCount).Required();
    type.Field("owned", &CardTileView::Owned).Required();
}

void CollectionGridView::OnStart() { Layout(true); }

void CollectionGridView::Show(std::vector<DeckLibraryEntry> list, bool keepScroll) {
    entries = std::move(list);
    Empty->Owner().SetActive(entries.empty());
    if (!keepScroll) {
        Scroll->StopMovement();
        Scroll->SetOffset({0, 0});
    }
    Layout(true);
}

// The columns are rounded up, and the cards shrink until they fit. A window may leave no room at all.
void CollectionGridView::Measure() {
    measured = Scroll->viewport->Size();
    const float aspect = UITheme::Current().CardAspect;
    const glm::vec2 room = glm::max(measured - 2 * Padding, LEAST_ROOM);
    const int rows = std::max(1, Rows);
    cell.y = (room.y - Spacing * float(rows - 1)) / float(rows);
    cell.x = aspect * std::max(cell.y - CaptionHeight, 1.f);
    columns = std::max(1, int(std::ceil((room.x + Spacing) / (cell.x + Spacing))));
    const float width = (room.x - Spacing * float(columns - 1)) / float(columns);
    if (width < cell.x) cell = {width, width / aspect + CaptionHeight};

    const size_t rowsInView = size_t(std::ceil(room.y / (cell.y + Spacing))) + 1;
    while (tiles.size() < rowsInView * size_t(columns)) {
        CardTileView* tile = Instantiate(*TileTemplate, &Scroll->content->Owner());
        tile->Owner().rect->SetAnchors({0, 1}, {0, 1});
        tile->Owner().rect->SetPivot({0, 1});
        tile->Get<CardDragHandler>()->Card = [tile] { return tile->Card(); };
        tile->Get<Button>()->clicked.Add([this, tile] { CardTapped(tile->Card()); });
        tiles.emplace_back(tile);
    }
    for (auto& tile : tiles) tile->Owner().rect->SetSize(cell);
}

void CollectionGridView::Layout(bool isNew) {
    if (!Scroll->viewport || !Scroll->content) return;
    if (Scroll->viewport->Size() != measured) {
        Measure();
        isNew = true;
    }
    const glm::vec2 step = cell + Spacing;
    const int rows = (int(entries.size()) + columns - 1) / columns;
    if (isNew) {
        Scroll->content->SetSize(Axis::Vertical, step.y * float(rows) + 2 * Padding - (rows ? Spacing : 0));
        // A shorter list may end above the old place.
        const float end = std::max(0.f, Scroll->content->Height() - measured.y);
        if (Scroll->Offset().y > end) Scroll->SetOffset({0, end});
    }
    const int row = std::max(0, int(std::floor((Scroll->Offset().y - Padding) / step.y)));
    if (!isNew && row == firstRow) return;
    firstRow = row;
    const float left = std::max(Padding, (measured.x - step.x * float(columns) + Spacing) / 2);
    const int first = row * columns, count = int(tiles.size()) / columns * columns;
    for (int i = first; i < first + int(tiles.size()); ++i) {
        const bool isUsed = i < first + count && i < int(entries.size());
        CardTileView& tile = *tiles[size_t(i < first + count ? i % count : i - first)];
        tile.Bind(isUsed ? &entries[size_t(i)] : nullptr);
        if (isUsed)
            tile.Owner().rect->SetAnchoredPosition(
                {left + step.x * float(i % columns), -Padding - step.y * float(i / columns)});
    }
}

void CollectionGridView::Describe(Type<CollectionGridView>& type) {
    type.Field("scroll", &CollectionGridView::Scroll).Required();
    type.Field("tileTemplate", &CollectionGridView::TileTemplate).Required();
    type.Field("empty", &CollectionGridView::Empty).Required();
    type.Field("rows", &CollectionGridView::Rows);
    type.Field("spacing", &CollectionGridView::Spacing);
    type.Field("padding", &CollectionGridView::Padding);
    type.Field("captionHeight", &CollectionGridView::CaptionHeight);
}
