#include "modes/TournamentDraftMode.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "cardmodel/OrvantaCard.h"
#include "core/base/Utility.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "match/DeckText.h"
#include "match/MatchSetup.h"
#include "session/Kept.h"
#include "session/Match.h"
#include "session/Player.h"

using engine::Split;

namespace {

constexpr int CORE_HEROES = 20;
constexpr float POLL_SECONDS = 3, FIRST_POLL = 0.5f;  // the last one to choose need not wait

bool TakeOne(std::vector<int>& cards, int card) {
    const auto found = std::ranges::find(cards, card);
    if (found == cards.end()) return false;
    cards.erase(found);
    return true;
}

float PickSeconds(int card) { return std::max(35.f - 2.f * float(card), 10.f); }

int Plain(int card) { return OrvantaCard::GetNormalizedCardNumber(card); }

std::vector<int> Numbers(std::string_view text) {
    std::vector<int> numbers;
    for (const std::string& number : Split(text, "#")) numbers.push_back(engine::ParseInt(number).value_or(0));
    return numbers;
}

// Set by set, with the heroes of the core set first.
std::vector<TournamentDraftMode::Entry> Count(const std::vector<int>& cards) {
    std::map<std::pair<int, int>, int> counts;
    for (const int card : cards) ++counts[{Plain(card), card}];
    std::vector<TournamentDraftMode::Entry> entries;
    for (const auto& [key, copies] : counts) entries.push_back({key.second, copies});
    return entries;
}

}  // namespace

TournamentDraftMode::TournamentDraftMode(std::string_view tourInfo) {
    auto lines = Split(tourInfo, "\n");
    lines.resize(4);
    for (const std::string& seat : Split(lines[0], "&&&")) {
        packs.emplace_back();
        for (const std::string& pack : Split(seat, "#")) packs.back().push_back(DeckText::ReadIds(pack));
        packs.back().resize(PACKS);
    }
    const auto players = Split(lines[1], "#");
    const auto own = std::ranges::find_if(players, [](const std::string& player) {
        return player.substr(0, player.find(':')) == GameManager::player.playerId;
    });
    ownIndex = own == players.end() ? 0 : int(own - players.begin());
    packs.resize(std::max(packs.size(), size_t(ownIndex) + 1), std::vector<Cards>(PACKS));

    const std::vector<int> turn = Numbers(lines[2]);
    const bool isRunning = turn.size() >= 3;
    if (isRunning) currentPackIndex = std::max(turn[0], 0), currentCardIndex = std::max(turn[1], 0);
    const float left = isRunning ? float(turn[2]) : BUILDING_SECONDS;
    Cards taken = DeckText::ReadIds(lines[3]);
    if (currentPackIndex >= PACKS) {
        StartBuilding(std::move(taken), left);
    } else {
        picks = std::move(taken);
        StartPick(left);
    }
}

void TournamentDraftMode::StartPick(float secondsLeft) {
    choosingTime = std::min(PickSeconds(currentCardIndex), std::max(secondsLeft, 1.f));
    Time_Out = Seconds();
    checkTime = POLL_SECONDS;
    cardSelect = 0;
    isGetRandomCard = false;
}

void TournamentDraftMode::StartBuilding(Cards cards, float secondsLeft) {
    state = StateEnum::building;
    ownLibrary = std::move(cards);
    std::ranges::sort(ownLibrary);
    cardSelect = 0;
    choosingTime = std::min(float(BUILDING_SECONDS), std::max(secondsLeft, 1.f));
    // Who comes back goes on with the deck that he had begun from these cards.
    if (const auto kept = Kept::Get(Kept::deckFromPacks); kept.size() == 2 && kept[0] == DeckText::Write(ownLibrary))
        for (const int card : DeckText::ReadIds(kept[1])) AddCardToDeck(card);
}

int TournamentDraftMode::Seconds() const { return int(std::ceil(choosingTime)); }

void TournamentDraftMode::Update(float seconds) {
    if (state == StateEnum::sent || isOutOfStep) return;
    if (choosingTime > 0 && (choosingTime -= seconds) <= 0) {
        choosingTime = 0;
        if (state == StateEnum::building) return ChooseRandomDeck();
        isGetRandomCard = true;
    }
    if (state != StateEnum::chooseLibrary || choosingTime > 0 || (checkTime -= seconds) > 0) return;
    checkTime = POLL_SECONDS;
    GameManager::GetLibraryCard(currentCardIndex);
}

// --- picking ---

void TournamentDraftMode::ChooseLibraryCard(int card, bool report) {
    if (state != StateEnum::chooseLibrary || !card) return;
    cardSelect = card;
    choosingTime = 0;
    checkTime = FIRST_POLL;
    if (report)
        GameManager::ChooseTourLibraryCard(GameManager::match.tid, ownIndex, card, currentPackIndex, currentCardIndex);
}

void TournamentDraftMode::GoToNextTurn(const std::string& taken, int nextPack, int nextCard) {
    if (state != StateEnum::chooseLibrary) return;
    const bool isSamePack = nextPack == currentPackIndex;
    isOutOfStep = isSamePack ? nextCard != currentCardIndex + 1 : nextPack != currentPackIndex + 1 || nextCard != 0;
    if (isOutOfStep) return;

    // The server's word counts: a pick that came too late was replaced by another.
    std::vector<int> cards = Numbers(taken);
    cards.resize(packs.size());
    int& own = cards[size_t(ownIndex)];
    if (!own) own = cardSelect;
    if (own) picks.push_back(own);
    const size_t open = size_t(currentPackIndex);
    for (size_t seat = 0; seat < packs.size(); ++seat) TakeOne(packs[seat][open], cards[seat]);

    if (isSamePack) {
        std::vector<Cards> passed;
        for (const auto& seat : packs) passed.push_back(seat[open]);
        std::rotate(passed.begin(), open % 2 == 0 ? passed.begin() + 1 : passed.end() - 1, passed.end());
        for (size_t seat = 0; seat < packs.size(); ++seat) packs[seat][open] = std::move(passed[seat]);
    }
    currentPackIndex = nextPack;
    currentCardIndex = nextCard;
    if (nextPack < PACKS) return StartPick(PickSeconds(nextCard));
    Cards all = picks;
    for (int hero = 1; hero <= CORE_HEROES; ++hero) all.push_back(hero);
    StartBuilding(std::move(all), BUILDING_SECONDS);
}

std::string TournamentDraftMode::GetRandomPacksString() const {
    std::vector<std::string> seats;
    for (const auto& seat : packs) {
        std::vector<std::string> texts;
        for (const Cards& pack : seat) texts.push_back(DeckText::Write(pack));
        seats.push_back(fmt::format("{}", fmt::join(texts, "#")));
    }
    return fmt::format("{}", fmt::join(seats, "&&&"));
}

// --- building ---

std::vector<int> TournamentDraftMode::Left() const {
    Cards left = ownLibrary;
    for (const int card : deck) TakeOne(left, card);
    return left;
}

std::vector<TournamentDraftMode::Entry> TournamentDraftMode::Library() const {
    if (state != StateEnum::chooseLibrary) return Count(Left());
    if (currentPackIndex >= PACKS) return {};
    Cards open = packs[size_t(ownIndex)][size_t(currentPackIndex)];
    TakeOne(open, cardSelect);
    return Count(open);
}

std::vector<TournamentDraftMode::Entry> TournamentDraftMode::Chosen() const {
    if (state != StateEnum::chooseLibrary) {
        auto entries = Count(deck);
        std::ranges::stable_partition(entries, [](const Entry& entry) { return MatchSetup::IsHero(entry.card); });
        return entries;
    }
    Cards taken = picks;
    if (cardSelect) taken.push_back(cardSelect);
    return Count(taken);
}

int TournamentDraftMode::ChosenCount() const {
    return int(state == StateEnum::chooseLibrary ? picks.size() + (cardSelect != 0) : deck.size());
}

int TournamentDraftMode::CountUsable(int hero) const {
    std::map<int, int> copies;
    for (const int card : ownLibrary)
        if (!MatchSetup::IsHero(card) && OrvantaCard::CheckCard(hero, card)) ++copies[Plain(card)];
    int count = 0;
    for (const auto& [card, number] : copies) count += std::min(number, MOST_COPIES);
    return count;
}

bool TournamentDraftMode::CheckCard(int card) const {
    if (state == StateEnum::chooseLibrary) return CanPick();
    if (state == StateEnum::sent) return false;
    if (deck.empty()) return MatchSetup::IsHero(card) && HasEnough(card);
    const auto isSame = [card](int other) { return Plain(other) == Plain(card); };
    return !MatchSetup::IsHero(card) && std::ranges::count_if(deck, isSame) < MOST_COPIES &&
           OrvantaCard::CheckCard(deck[0], card);
}

void TournamentDraftMode::AddCardToDeck(int card) {
    Cards left = Left();
    if (!CheckCard(card) || !TakeOne(left, card)) return;
    deck.push_back(card);
    KeepDeck();
}

void TournamentDraftMode::RemoveCardFromDeck(int card) {
    if (state != StateEnum::building) return;
    if (!deck.empty() && deck[0] == card) return ClearDeck();
    TakeOne(deck, card);
    KeepDeck();
}

void TournamentDraftMode::ClearDeck() {
    deck.clear();
    KeepDeck();
}

void TournamentDraftMode::KeepDeck() const {
    Kept::Set(Kept::deckFromPacks, {DeckText::Write(ownLibrary), DeckText::Write(deck)});
}

// The hero leads the list as he is the first that could be added.
void TournamentDraftMode::SendDeck() {
    if (state != StateEnum::building) return;
    state = StateEnum::sent;
    choosingTime = 0;
    GameManager::ChooseTourDeck(GameManager::match.tid, ownIndex, DeckText::Write(deck));
}

void TournamentDraftMode::ChooseRandomDeck() {
    if (state != StateEnum::building) return;
    Cards left = Left();
    Utility::ShuffleList(left);
    if (deck.empty()) {  // any hero with enough cards, else the one with the most
        Cards heroes = left;
        std::erase_if(heroes, [](int card) { return !MatchSetup::IsHero(card); });
        const auto fitting = [this](int hero) { return std::min(CountUsable(hero), DECK_SIZE - 1); };
        if (!heroes.empty()) deck.push_back(*std::ranges::max_element(heroes, {}, fitting));
    }
    for (const int card : left)
        if (!deck.empty() && int(deck.size()) < DECK_SIZE && CheckCard(card)) deck.push_back(card);
    SendDeck();
}

// --- the filter ---

const std::vector<DraftFilter::Group>& DraftFilter::Users(Type type) {
    using enum UsableBy;
    static const std::vector<Group> none,
        ofAllies{{"DRAFT_ALL_ALLIES", Nobody},
                 {"DRAFT_HUMAN_ALLIES", Human},
                 {"DRAFT_SHADOW_ALLIES", Shadow},
                 {"DRAFT_OTHER_ALLIES", Neutral}},
        ofAbilities{{"DRAFT_ALL_ABILITIES", Nobody},      {"DRAFT_ELEMENTAL_ABILITIES", Elemental},
                    {"DRAFT_HUMAN_ABILITIES", Human},     {"DRAFT_MAGE_ABILITIES", Mage},
                    {"DRAFT_NEUTRAL_ABILITIES", Neutral}, {"DRAFT_PRIEST_ABILITIES", Priest},
                    {"DRAFT_ROGUE_ABILITIES", Rogue},     {"DRAFT_SHADOW_ABILITIES", Shadow},
                    {"DRAFT_WARRIOR_ABILITIES", Warrior}, {"DRAFT_VORRAK_ABILITIES", Vorrak}};
    return type == allies ? ofAllies : type == abilities ? ofAbilities : none;
}

bool DraftFilter::Matches(int card) const {
    if (type == all) return true;
    const TemporaryCard made(card);
    const bool isItem = made->CardType == CardTypeEnum::Item;
    if (type == armors) return isItem && made->CardSubType == CardSubTypeEnum::Armor;
    if (type == weapons) return isItem && made->CardSubType == CardSubTypeEnum::Weapon;
    if (made->CardType != (type == allies ? CardTypeEnum::Ally : CardTypeEnum::Ability)) return false;
    const UsableBy wanted = Users(type)[size_t(users)].users;
    if (wanted == UsableBy::Nobody) return true;
    if (type == allies && wanted == UsableBy::Neutral)  // those of neither faction
        return made->UsableBy != UsableBy::Human && made->UsableBy != UsableBy::Shadow;
    if (wanted == UsableBy::Neutral || wanted == UsableBy::Human || wanted == UsableBy::Shadow)
        return made->UsableBy == wanted;
    return (int(made->UsableBy) & int(wanted)) != 0;
}
