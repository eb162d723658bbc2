#include "match/DeckText.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <sstream>
#include <stdexcept>

#include "cardmodel/OrvantaCard.h"
#include "cardmodel/ScriptClass.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"

using namespace engine;

namespace {

constexpr std::array HERO_NAMES{"boris",  "amber",     "victor",   "gwen",        "nishaven",    "eladwen", "jericho",
                                "zhanna", "lance",     "serena",   "ter",         "logan",       "banebow", "baduruu",
                                "majiya", "gravebone", "darkclaw", "moonstalker", "elementalis", "zaladar"};

// "3x Name", "Name x3": takes the count out of the line.
int TakeCount(std::string& line) {
    for (int n = 1; n <= 15; ++n) {
        const std::string before = fmt::format("{}x ", n), after = fmt::format(" x{}", n);
        if (line.starts_with(before)) {
            line.erase(0, before.size());
            return n;
        }
        if (line.ends_with(after)) {
            line.resize(line.size() - after.size());
            return n;
        }
    }
    return 1;
}

std::vector<int> ReadNames(std::string_view text) {
    std::vector<int> deck;
    for (std::string line : Split(text, "\n")) {
        line = Trim(line);
        if (line.empty()) continue;
        const int count = TakeCount(line);
        if (const int id = OrvantaCard::GetCardNumberByName(line)) deck.insert(deck.end(), size_t(count), id);
    }
    return deck;
}

}  // namespace

std::vector<int> DeckText::ReadIds(std::string_view text) {
    std::vector<int> deck;
    for (const std::string& entry : Split(text, ","))
        if (const auto id = ParseInt(entry)) deck.push_back(*id);
    return deck;
}

std::string DeckText::Write(const std::vector<int>& deck) { return fmt::format("{}", fmt::join(deck, ",")); }

std::vector<int> DeckText::Parse(std::string_view written) {
    const std::string text(Trim(written));
    if (text.find('\n') != text.npos) return ReadNames(text);
    if (text.find(',') != text.npos) return ReadIds(text);
    if (const auto number = ParseInt(text)) return StarterDeck(*number);
    const std::string name = ToLower(text);
    const auto hero = std::ranges::find_if(HERO_NAMES, [&](auto start) { return name.starts_with(start); });
    if (hero != HERO_NAMES.end()) return StarterDeck(int(hero - HERO_NAMES.begin()) + 1);
    Log::Error("Unknown hero name for deck: {}", name);
    return {};
}

std::vector<int> DeckText::StarterDeck(int heroNumber) {
    const auto files = Files::List(fmt::format("decks/{:02}-", heroNumber));
    if (files.empty()) return {};
    return ReadFile(Files::ReadShipped(files.front()).value_or(""));
}

int DeckText::IdOfClass(std::string_view name) {
    if (name.size() > 2)
        if (const auto number = ParseInt(name.substr(2)))
            for (CardSet set : {CardSet::Vessarite, CardSet::Omenreach, CardSet::Skeinfall, CardSet::Tarnholds,
                                CardSet::Kindlerise, CardSet::Campaign})
                if (name.starts_with(CardSetInfo::Prefix(set))) return OrvantaCard::GetCardNumberAndSet(*number, set);
    throw std::invalid_argument("no such card: " + std::string(name));
}

int DeckText::FindCard(std::string_view text) {
    const std::string wanted = ToLower(Trim(text));
    if (wanted.empty()) return 0;
    if (ScriptClass::ByName(wanted)) return IdOfClass(wanted);
    int hasIt = 0;
    for (const ScriptClass* known : ScriptClass::All()) {
        const int id = IdOfClass(known->name);
        const std::string name = ToLower(TemporaryCard(id)->CardName);
        if (name == wanted) return id;
        if (!hasIt && name.find(wanted) != name.npos) hasIt = id;
    }
    return hasIt;
}

std::vector<int> DeckText::ReadFile(std::string_view text) {
    std::vector<int> deck;
    for (std::string line : Split(text, "\n")) {
        line.erase(std::min(line.find('#'), line.size()));
        std::ranges::replace(line, ',', ' ');
        std::istringstream words(line);
        for (std::string word; words >> word;) {
            const auto id = ParseInt(word);
            deck.push_back(id ? *id : IdOfClass(word));
        }
    }
    return deck;
}
