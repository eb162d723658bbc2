#include <doctest/doctest.h>

#include "GameLayers.h"
#include "cardmodel/CardIds.h"
#include "core/base/GamePrefs.h"
#include "deckbuilder/DeckBuilderModel.h"
#include "engine/base/Files.h"
#include "session/Decks.h"
#include "session/SavedDecks.h"

using enum DeckAddResult;
using Group = DeckBuilderFilters::CardGroup;

namespace {

constexpr int BORIS = 1, FOIL = 1000, NEUTRAL_ALLY = 151;

// {2, 25}: two copies of card 25.
std::vector<int> Copies(std::initializer_list<std::pair<int, int>> cards) {
    std::vector<int> list;
    for (const auto& [count, card] : cards) list.insert(list.end(), size_t(count), card);
    return list;
}

// The collection, with the hero chosen.
DeckBuilderModel Build(const std::vector<int>& library, int hero = BORIS) {
    RegisterGameLayers();
    DeckBuilderModel model(library);
    model.StartNewDeck(hero);
    return model;
}

// The first collectible card for which that is true.
template <class F>
int SomeCard(F isIt) {
    RegisterGameLayers();
    for (int card = 21; card <= 200; ++card)
        if (isIt(DeckCardInfo::Get(card))) return card;
    FAIL("there is no such card");
    return 0;
}

}  // namespace

TEST_CASE("Precious prints go into a deck first and leave it last; four copies are the most") {
    DeckBuilderModel model = Build(Copies({{1, BORIS}, {2, NEUTRAL_ALLY + FOIL}, {3, NEUTRAL_ALLY}}));
    for (int copy = 0; copy < 4; ++copy) REQUIRE(model.AddCopy(NEUTRAL_ALLY) == Ok);
    CHECK(model.Quantity(NEUTRAL_ALLY + FOIL) == 2);
    CHECK(model.AddCopy(NEUTRAL_ALLY) == TooManyCopies);
    CHECK(model.RemoveCopy(NEUTRAL_ALLY));
    CHECK(model.RemoveCopy(NEUTRAL_ALLY));
    CHECK(model.ToDeckList() == Copies({{1, BORIS}, {2, NEUTRAL_ALLY + FOIL}}));
}

TEST_CASE("Why a card may not be added") {
    const int mages = SomeCard([](auto& card) { return card.usableBy == UsableBy::Mage; });
    const int sleeve = 510003, artOfBoris = 610001, artOfAmber = 610002;
    DeckBuilderModel model = Build({BORIS, 2, mages, NEUTRAL_ALLY, sleeve, artOfBoris, artOfAmber});
    const std::pair<int, DeckAddResult> rows[] = {{2, IsHero},
                                                  {mages, WrongClass},
                                                  {NEUTRAL_ALLY, Ok},
                                                  {NEUTRAL_ALLY + 1, NotOwned},
                                                  {sleeve, Ok},
                                                  {artOfBoris, Ok},
                                                  {artOfAmber, AltHeroArtMismatch}};
    for (const auto& [card, result] : rows) {
        CAPTURE(card);
        CHECK(model.CanAdd(card) == result);
    }
    CHECK(DeckBuilderModel({NEUTRAL_ALLY}).CanAdd(NEUTRAL_ALLY) == NoHero);
    model.everythingUsable = true;
    CHECK(model.CanAdd(mages) == Ok);

    // Another hero keeps the sleeve, not the picture of the first one.
    model.Add(sleeve);
    model.Add(artOfBoris);
    model.StartNewDeck(2);
    CHECK(model.ToDeckList() == std::vector{2, sleeve});
}

TEST_CASE("A saved hero is found in every print, and nobody else in his place") {
    struct Row {
        int saved, owned, found;
    };
    for (const auto& [saved, owned, found] : {Row{10201, 1, 1},
                                              {1, 10201, 10201},
                                              {30301, 20001, 20001},
                                              {20001, 31301, 31301},
                                              {1, 4001, 4001},
                                              {20201, 10001, 0},
                                              {20202, 10002, 0},
                                              {25, 25, 0},
                                              {2, 1, 0}}) {
        CAPTURE(saved);
        RegisterGameLayers();
        CHECK(DeckBuilderModel({owned}).SubstituteHero(saved) == found);
    }
}

TEST_CASE("A loaded deck takes the prints that are there and tells what is missing") {
    DeckBuilderModel model = Build({BORIS, NEUTRAL_ALLY, 160, 540001});
    const auto result = model.Load({10201, NEUTRAL_ALLY + FOIL, 161, 161, 160, 160, 540001, 540002}, "Red");
    CHECK(model.ToDeckList() == std::vector{BORIS, NEUTRAL_ALLY, 160, 540001});
    CHECK(result.missing == std::vector<std::pair<int, int>>{{161, 2}, {160, 1}});
    CHECK_FALSE(model.IsDirty());
    CHECK(model.Load({2, 160}, "").heroMissing);
    CHECK(model.Count() == 0);
}

TEST_CASE("Changes are told once, and what changes nothing isn't") {
    DeckBuilderModel model = Build({BORIS, NEUTRAL_ALLY});
    int told = 0;
    const engine::Subscription changes = model.changed.Add([&] { ++told; });
    model.MarkSaved();
    model.Rename("  " + std::string(31, 'a') + "  tail ");
    CHECK(model.deckName == std::string(31, 'a'));
    CHECK(model.IsDirty());
    CHECK(told == 2);
    model.MarkSaved();
    model.Rename(model.deckName);
    model.Add(2);
    model.Remove(NEUTRAL_ALLY);
    model.StartNewDeck(2);
    CHECK(told == 3);
    CHECK_FALSE(model.IsDirty());
}

TEST_CASE("Tabs part the collection by who may use a card, and know each other's size") {
    std::vector<int> library{BORIS};
    for (int card = 21; card <= 200; ++card) library.insert(library.end(), {card, card, card + FOIL});
    DeckBuilderModel model = Build(library);
    DeckBuilderFilters filters;
    DeckBuilderModel::GroupCounts counts;
    for (const Group group : {Group::Class, Group::Faction, Group::Neutral}) {
        filters.group = group;
        const auto list = model.Library(filters, &counts);
        CHECK(int(list.size()) == counts[group]);
        CHECK(list.size() > 5);
        for (const auto& entry : list) CHECK(entry.canAdd == Ok);
    }
    CHECK(counts[Group::All] == 0);
    filters.foilsOnly = true;
    const auto foils = model.Library(filters);
    REQUIRE(!foils.empty());
    CHECK(foils[0].owned == 1);
    CHECK(foils[0].ownedVariants == std::vector{foils[0].info->normalized + FOIL});
    filters.group = Group::All;
    CHECK(model.Library(filters).empty());
    CHECK(DeckBuilderModel(library).Library(filters).size() == 180);
}

TEST_CASE("Filters") {
    RegisterGameLayers();
    DeckBuilderFilters filters;
    const auto costs = [&](int cost) { return filters.MatchesCost(cost); };
    CHECK((costs(0) && costs(9)));
    filters.ToggleCost(8);
    CHECK((costs(6) && costs(9) && !costs(5)));
    filters.ToggleCost(6);
    CHECK(costs(5));

    filters.SetType(CardTypeEnum::Ally);
    filters.subType = CardSubTypeEnum::Templar;
    filters.attackType = AttackTypeEnum::Fire;
    CHECK(filters.ActiveSheetFilterCount() == 3);
    filters.SetType(CardTypeEnum::Ally);
    CHECK(filters.ActiveSheetFilterCount() == 3);
    filters.SetType(CardTypeEnum::Item);
    CHECK(filters.ActiveSheetFilterCount() == 1);
    filters.group = Group::Neutral;
    filters.search = "no card says this";
    CHECK_FALSE(filters.Matches(DeckCardInfo::Get(NEUTRAL_ALLY)));
    filters.Reset();
    CHECK(filters.Matches(DeckCardInfo::Get(NEUTRAL_ALLY)));
    CHECK(filters.group == Group::Neutral);
}

TEST_CASE("Every hero has slots of his own") {
    engine::Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-deckbuilder-test");
    GamePrefs::Unload();
    GamePrefs::SetString("offline_deck", "10205,30");
    GameManager::decks.savedDecks = {"5,21,510001", "21,x,2147483648,-3", "30303,21", "10205,30"};
    GameManager::decks.savedDecksName = {"One", "Two"};
    const auto decks = SavedDecks::ForHero(5);
    REQUIRE(decks.size() == 2);
    CHECK(decks[0].Count() == 2);
    CHECK((decks[1].slot == 2 && decks[1].name == "" && decks[1].isActive && !decks[0].isActive));
    CHECK(SavedDecks::ForHero(23).size() == 1);
    for (const int hero : SavedDecks::HeroNumbers()) CHECK(CardIds::HeroNumber(SavedDecks::HeroCard(hero)) == hero);
    GameManager::decks = {};
}
