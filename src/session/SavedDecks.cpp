#include "session/SavedDecks.h"

#include <algorithm>

#include "cardmodel/CardIds.h"
#include "core/base/BuildConfig.h"
#include "core/base/GamePrefs.h"
#include "match/DeckText.h"
#include "match/MatchSetup.h"
#include "session/Decks.h"

int SavedDeck::Count() const {
    return int(std::ranges::count_if(cards, [](int card) { return !MatchSetup::IsCosmetic(card); }));
}

namespace SavedDecks {

std::vector<int> HeroNumbers() {
    std::vector<int> heroes;
    for (int hero = 1; hero <= 32; ++hero) heroes.push_back(hero);
    if (BuildConfig::enableKindlerise) heroes.insert(heroes.end(), {41, 42});
    return heroes;
}

int HeroCard(int hero) {
    if (hero <= 20) return hero;
    if (hero <= 30) return hero + 19980;
    return hero <= 32 ? hero + 20170 : hero + 40160;
}

std::vector<int> Parse(std::string_view deck) {
    std::vector<int> cards = DeckText::ReadIds(deck);
    std::erase_if(cards, [](int card) { return card <= 0; });
    return cards;
}

std::vector<SavedDeck> ForHero(int heroNumber) {
    const auto& [texts, names] = std::tie(GameManager::decks.savedDecks, GameManager::decks.savedDecksName);
    const std::string active = GamePrefs::GetString("offline_deck");
    std::vector<SavedDeck> found;
    for (size_t i = 0; i < texts.size(); ++i) {
        std::vector<int> cards = Parse(texts[i]);
        if (cards.empty() || CardIds::HeroNumber(cards[0]) != heroNumber) continue;
        found.push_back({int(found.size()) + 1, i < names.size() ? names[i] : "", std::move(cards),
                         !active.empty() && texts[i] == active});
    }
    return found;
}

}  // namespace SavedDecks
