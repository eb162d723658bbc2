#include "deckbuilder/SaveSlots.h"

#include "core/base/Loc.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/Player.h"

using namespace engine;

void SaveSlotsView::Show(int heroNumber, const std::string& heroName) {
    for (auto& row : rows) World::Get().DestroyNow(row.Get());
    rows.clear();
    title->text = Loc::T("DB_SAVE_HERO_DECK", heroName);
    const auto decks = SavedDecks::ForHero(heroNumber);
    for (const SavedDeck& deck : decks) AddRow(deck.slot, deck, 0);
    const int next = int(decks.size()) + 1;
    if (next <= MaxSlots) AddRow(next, {}, UnlockCost(next));
    vessarite->text = Loc::T("DB_SHADOW_VESSARITE_N", GameManager::player.playerShadowVessarite);
    Open();
}

void SaveSlotsView::AddRow(int slot, const std::optional<SavedDeck>& deck, int cost) {
    DeckSlotView* row = Instantiate(*slotTemplate, list.Get());
    if (deck) {
        row->Bind(*deck);
        row->ready->text = Loc::T("DB_REPLACE_BUTTON");
    } else {
        row->BindEmpty(slot, cost ? Loc::T("DB_UNLOCK_FOR", cost) : Loc::T("DB_SAVE_HERE"));
    }
    row->button->clicked.Add([this, slot, deck, cost] { slotChosen(slot, deck, cost); });
    rows.emplace_back(&row->Owner());
}

void SaveSlotsView::Describe(Type<SaveSlotsView>& type) {
    FIELD(title).Required();
    FIELD(vessarite).Required();
    FIELD(list).Required();
    FIELD(slotTemplate).Required();
    DescribeSheet(type);
}
