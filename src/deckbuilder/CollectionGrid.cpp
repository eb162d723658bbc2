/*
 * Shows a long list of cards with a small set of reused tiles. Show takes the list, Measure
 * derives the cell size, the columns and the number of tiles from the viewport, and Layout binds
 * tiles to the entries in view. Layout runs each late frame, but goes on to rebind only after a
 * change of the list, the viewport's size or the first visible row.
 */
#include "deckbuilder/CollectionGrid.h"

#include <algorithm>
#include <cmath>

#include "core/base/Loc.h"
#include "core/ui/UITheme.h"
#include "deckbuilder/CardDragging.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"

using namespace engine;

// Keeps the cell sizes that Measure divides by above zero with the default rows, spacing and
// caption.
constexpr glm::vec2 LEAST_ROOM{200, 300};

// Copies what it needs, so the tile keeps no pointer into the list, which Show may replace. An
// entry must have at least one owned variant, as the first one is the picture.
void CardTileView::Bind(const DeckLibraryEntry* entry) {
    Owner().SetActive(entry != nullptr);
    card = entry ? entry->info->normalized : 0;
    if (!entry) return face->Hide();
    deckCount->text = entry->inDeck ? "x" + std::to_string(entry->inDeck) : "";
    owned->text = std::to_string(entry->owned);
    // Only cards that the hero can't use, or that still lack a hero, are dimmed; one with all its
    // copies in the deck keeps its normal look.
    const bool isOutOfReach = entry->canAdd == DeckAddResult::WrongClass || entry->canAdd == DeckAddResult::NoHero;
    face->SetTint(isOutOfReach ? UITheme::Current().Dimmed : Color{});
    face->Show(entry->ownedVariants[0]);
}

void CardTileView::Describe(Type<CardTileView>& type) {
    FIELD(face).Required();
    FIELD(deckCount).Required();
    FIELD(owned).Required();
}

void CollectionGridView::OnStart() { Layout(true); }

void CollectionGridView::Show(std::vector<DeckLibraryEntry> list, bool keepScroll) {
    entries = std::move(list);
    empty->Owner().SetActive(entries.empty());
    if (!keepScroll) {
        scroll->StopMovement();
        scroll->SetOffset({0, 0});
    }
    Layout(true);
}

// The columns are rounded up, and the cards shrink until they fit. A window may leave no room at all.
void CollectionGridView::Measure() {
    measured = scroll->viewport->Size();
    const float aspect = UITheme::Current().CardAspect;
    const glm::vec2 room = glm::max(measured - 2 * padding, LEAST_ROOM);
    const int inView = std::max(1, rows);
    cell.y = (room.y - spacing * float(inView - 1)) / float(inView);
    cell.x = aspect * std::max(cell.y - captionHeight, 1.f);
    // With a viewport of 1000 by 700, the default settings and an aspect of 0.7, a cell is 337
    // high and 210.7 wide. 1010 / 228.7 rounds up to 5 columns, so the width shrinks to 184 and
    // the height to about 299.
    columns = std::max(1, int(std::ceil((room.x + spacing) / (cell.x + spacing))));
    const float width = (room.x - spacing * float(columns - 1)) / float(columns);
    if (width < cell.x) cell = {width, width / aspect + captionHeight};

    // One row more than fits, for the moment when the top and bottom rows are both cut. Tiles are
    // only ever added, so a smaller window leaves some spare.
    const size_t rowsInView = size_t(std::ceil(room.y / (cell.y + spacing))) + 1;
    while (tiles.size() < rowsInView * size_t(columns)) {
        CardTileView* tile = Instantiate(*tileTemplate, &scroll->content->Owner());
        tile->Owner().rect->SetAnchors({0, 1}, {0, 1});
        tile->Owner().rect->SetPivot({0, 1});
        // Asks the tile at the time of the drag or tap, because scrolling binds it to other cards.
        tile->Get<CardDragHandler>()->card = [tile] { return tile->Card(); };
        tile->Get<Button>()->clicked.Add([this, tile] { cardTapped(tile->Card()); });
        tiles.emplace_back(tile);
    }
    for (auto& tile : tiles) tile->Owner().rect->SetSize(cell);
}

void CollectionGridView::Layout(bool isNew) {
    if (!scroll->viewport || !scroll->content) return;
    if (scroll->viewport->Size() != measured) {
        Measure();
        isNew = true;
    }
    const glm::vec2 step = cell + spacing;
    // Rounded up: 11 entries in 5 columns make 3 rows.
    const int all = (int(entries.size()) + columns - 1) / columns;
    if (isNew) {
        // Each row brings its spacing along, so the one after the last row is taken off again.
        scroll->content->SetSize(Axis::Vertical, step.y * float(all) + 2 * padding - (all ? spacing : 0));
        // A shorter list may end above the old place.
        const float end = std::max(0.f, scroll->content->Height() - measured.y);
        if (scroll->Offset().y > end) scroll->SetOffset({0, end});
    }
    // An offset above the top of the list, as while it bounces, still counts as the first row.
    const int row = std::max(0, int(std::floor((scroll->Offset().y - padding) / step.y)));
    if (!isNew && row == firstRow) return;
    firstRow = row;
    const float left = std::max(padding, (measured.x - step.x * float(columns) + spacing) / 2);
    // Taking the index modulo whole rows of tiles gives an entry the same tile for as long as it
    // is in view. With 22 tiles in 5 columns, count is 20: from entry 5 on, entries 5 to 19 use
    // tiles 5 to 19, entries 20 to 24 use tiles 0 to 4, and tiles 20 and 21 are hidden.
    const int first = row * columns, count = int(tiles.size()) / columns * columns;
    for (int i = first; i < first + int(tiles.size()); ++i) {
        const bool isUsed = i < first + count && i < int(entries.size());
        CardTileView& tile = *tiles[size_t(i < first + count ? i % count : i - first)];
        tile.Bind(isUsed ? &entries[size_t(i)] : nullptr);
        if (isUsed)
            tile.Owner().rect->SetAnchoredPosition(
                {left + step.x * float(i % columns), -padding - step.y * float(i / columns)});
    }
}

void CollectionGridView::Describe(Type<CollectionGridView>& type) {
    FIELD(scroll).Required();
    FIELD(tileTemplate).Required();
    FIELD(empty).Required();
    FIELD(rows);
    FIELD(spacing);
    FIELD(padding);
    FIELD(captionHeight);
}
