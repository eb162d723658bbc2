#include "Decks.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "cardmodel/ScriptClass.h"
#include "match/DeckText.h"

namespace {

constexpr std::size_t CARDS_PER_DECK = 40;
constexpr std::size_t FEW_CARDS = 4;  // or one to four more
constexpr int SPECIAL_HERO = 300;     // of missions; it can't be beaten

}  // namespace

Decks::Decks(std::string_view sets, bool hasFewCards) : hasFewCards(hasFewCards) {
    for (const ScriptClass* known : ScriptClass::All()) {
        const bool isChosen = sets.empty() || sets.find(known->name.substr(0, 2)) != sets.npos;
        int id = DeckText::IdOfClass(known->name);
        TemporaryCard card(id);
        Known entry{id, Bits(card->UsableBy)};
        // The core set's heroes play the sets that have none. A hero is one by its id too, or no deck can name it.
        const bool isPlayable = MatchSetup::IsHero(id) && id != SPECIAL_HERO;
        if (card->IsHero() && isPlayable && (isChosen || known->name.starts_with("va")))
            heroes.push_back(entry);
        else if (isChosen && entry.usedBy != 0 && !card->IsHero())
            cards.push_back(entry);
    }
    if (heroes.empty() || cards.empty()) throw std::invalid_argument("no heroes or no cards in these sets");
}

MatchSetup::Deck Decks::Make(int number, Player::Random& random) const {
    const Known& hero = heroes[static_cast<std::size_t>(number) % heroes.size()];
    MatchSetup::Deck deck{hero.id};
    std::vector<int> usable;
    for (const Known& card : cards)
        if (card.usedBy & hero.usedBy) usable.push_back(card.id);
    if (hasFewCards) {
        std::shuffle(usable.begin(), usable.end(), random);
        usable.resize(std::min(usable.size(), FEW_CARDS + random() % (FEW_CARDS + 1)));
    }
    // Half of the deck goes through the cards in turns, so that none is left out; the rest is chance.
    std::size_t next = static_cast<std::size_t>(number) / heroes.size() * CARDS_PER_DECK / 2;
    for (std::size_t i = 0; i < CARDS_PER_DECK; ++i)
        deck.push_back(usable[(i < CARDS_PER_DECK / 2 ? next + i : random()) % usable.size()]);
    std::shuffle(deck.begin() + 1, deck.end(), random);
    return deck;
}

std::array<MatchSetup::Deck, 2> Decks::Of(int match, Player::Random& random) const {
    // Each round meets other opponents: some cards answer only those of the other faction.
    const int round = 2 * match / static_cast<int>(heroes.size());
    MatchSetup::Deck first = Make(2 * match, random);
    return {first, Make(2 * match + 1 + 2 * round, random)};
}

std::vector<int> Decks::Cards() const {
    std::vector<int> ids;
    for (const Known& card : cards) ids.push_back(card.id);
    return ids;
}

MatchSetup::Deck Decks::Read(const std::string& path) {
    std::ifstream file(path);
    if (!file) throw std::runtime_error("can't read " + path);
    std::ostringstream text;
    text << file.rdbuf();
    return DeckText::ReadFile(text.str());
}

std::vector<std::string> Decks::FilesIn(const std::string& folder) {
    std::vector<std::string> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) files.push_back(entry.path().string());
    std::ranges::sort(files);
    return files;
}
