#include "deckbuilder/SampleCards.h"

#include "deckbuilder/DeckBuilderModel.h"
#include "engine/base/Random.h"
#include "session/Player.h"

bool SampleCards::AreWanted() { return GameManager::player.playerName.empty() && GameManager::player.library.empty(); }

std::vector<int> SampleCards::Collection() {
    std::vector<int> cards;
    const auto add = [&](int first, int last, size_t copies) {
        for (int card = first; card <= last; ++card) cards.insert(cards.end(), copies, card);
    };
    add(1, 20, 1);
    add(21, 200, 3);
    add(10021, 10200, 2);
    for (const int foil : {1021, 1043, 1071}) cards.push_back(foil);
    return cards;
}

std::vector<int> SampleCards::MeltdownPool() {
    constexpr int CARDS = 48;
    std::vector<int> cards{1, 8, 13};
    engine::Random::Seed(4);
    for (int i = 0; i < CARDS; ++i) cards.push_back(engine::Random::Range(21, 200));
    return cards;
}

void SampleCards::BuildDeck(DeckBuilderModel& model) {
    constexpr int HERO = 8, ENOUGH = 34;
    model.StartNewDeck(HERO);
    DeckBuilderFilters filters;
    for (const auto group : {DeckBuilderFilters::CardGroup::All, DeckBuilderFilters::CardGroup::Class,
                             DeckBuilderFilters::CardGroup::Faction, DeckBuilderFilters::CardGroup::Neutral}) {
        filters.group = group;
        for (const DeckLibraryEntry& entry : model.Library(filters)) {
            if (model.Count() >= ENOUGH) break;
            for (int copy = 0; copy < 2; ++copy) model.AddCopy(entry.info->normalized);
        }
    }
    model.Rename("Sample Deck");
    model.MarkSaved();
}
