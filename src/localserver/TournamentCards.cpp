#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "cardmodel/OrvantaCard.h"
#include "core/base/Utility.h"
#include "engine/base/Random.h"
#include "localserver/Accounts.h"
#include "localserver/Packs.h"
#include "localserver/TournamentRecord.h"
#include "match/MatchSetup.h"

namespace {

constexpr int DRAFT_PACKS = 6, CORE_HEROES = 20;
constexpr int SMALLEST_DECK = 30, MOST_COPIES = 4;
// Clients have their own clocks; a pick made in time may arrive a little later.
constexpr int DELAY = 6, LOADING = 20;
constexpr int MELTDOWN_BUILDING = 300, DRAFT_BUILDING = 180;

using Ids = std::vector<int>;

int AnyOf(const Ids& cards) { return cards[size_t(engine::Random::Range(0, int(cards.size())))]; }

bool TakeOne(Ids& cards, int card) {
    const auto found = std::ranges::find(cards, card);
    if (found == cards.end()) return false;
    cards.erase(found);
    return true;
}

int PickSeconds(int card) { return std::max(35 - 2 * card, 10); }

// Normal and foil prints count together.
bool HasRoomFor(const Ids& deck, int card) {
    const int print = OrvantaCard::GetNormalizedCardNumber(card);
    return std::ranges::count_if(
               deck, [&](int other) { return OrvantaCard::GetNormalizedCardNumber(other) == print; }) < MOST_COPIES;
}

}  // namespace

void TournamentRecord::DealPacks() {
    const bool isDraft = type == "draft";
    for (Seat& seat : seats) {
        seat.packs = isDraft ? DraftPacks(DRAFT_PACKS) : MeltdownPacks();
        if (isDraft) continue;
        for (const Ids& cards : seat.packs) seat.cards.insert(seat.cards.end(), cards.begin(), cards.end());
    }
    // Packs that are passed around must end together. The commons stand in front.
    for (size_t i = 0; isDraft && i < DRAFT_PACKS; ++i) {
        const auto size = [&](const Seat& seat) { return seat.packs[i].size(); };
        const size_t smallest = size(*std::ranges::min_element(seats, {}, size));
        for (Seat& seat : seats) seat.packs[i].erase(seat.packs[i].begin(), seat.packs[i].end() - long(smallest));
    }
    SetDeadline((isDraft ? PickSeconds(0) : MELTDOWN_BUILDING) + LOADING);
}

void TournamentRecord::Pick(int seat, int picked) {
    if (state != "picking") return;
    Seat& picker = seats[size_t(seat)];
    const Ids& open = picker.packs[size_t(pack)];
    if (!picker.pick && std::ranges::find(open, picked) != open.end()) picker.pick = picked;
}

bool TournamentRecord::HaveAllPicked() const {
    return std::ranges::all_of(
        seats, [&](const Seat& seat) { return seat.pick || seat.hasLeft || seat.packs[size_t(pack)].empty(); });
}

// Everybody gets the card he picked, or any, and hands the pack on: to the seat before him in the first pack, to the
// one behind him in the second, and so on.
void TournamentRecord::EndPicks(Database& db) {
    std::vector<Ids> open;
    for (Seat& seat : seats) {
        Ids& cards = seat.packs[size_t(pack)];
        seat.wasPickedForHim = !seat.pick && !cards.empty();
        seat.lastPick = seat.wasPickedForHim ? AnyOf(cards) : seat.pick;
        seat.pick = 0;
        if (TakeOne(cards, seat.lastPick) && !seat.hasLeft) {
            seat.cards.push_back(seat.lastPick);
            GiveCard(db, seat.player, seat.lastPick);
        }
        open.push_back(cards);
    }
    std::rotate(open.begin(), pack % 2 == 0 ? open.begin() + 1 : open.end() - 1, open.end());
    for (size_t i = 0; i < seats.size(); ++i) seats[i].packs[size_t(pack)] = open[i];

    ++card;
    if (std::ranges::all_of(open, &Ids::empty)) {
        card = 0;
        ++pack;
    }
    if (pack < DRAFT_PACKS) {
        SetDeadline(PickSeconds(card) + DELAY);
        return;
    }
    state = "playing";
    for (Seat& seat : seats)
        for (int hero = 1; hero <= CORE_HEROES; ++hero) seat.cards.push_back(hero);
    SetDeadline(DRAFT_BUILDING + DELAY);
}

// Nobody is left without a deck: what he wasn't given falls out, and what is missing is drawn from his cards. His own
// may still come late, until his first match is there.
void TournamentRecord::HandIn(Database& db, int seat, const std::vector<int>& wanted) {
    Seat& builder = seats[size_t(seat)];
    const bool hasMatch = std::ranges::any_of(games, [&](const Game& game) {
        return (game.match || game.IsPlayed()) && std::ranges::find(game.seats, seat) != game.seats.end();
    });
    const bool isWanted = NeedsDeck(seat) || (builder.wasDeckDrawn && !wanted.empty() && !hasMatch);
    if (state != "playing" || !isWanted) return;
    builder.deck = LegalDeck(db, seat, wanted);
    builder.wasDeckDrawn = wanted.empty();
}

Ids TournamentRecord::LegalDeck(Database& db, int seat, const Ids& wanted) const {
    Ids left = seats[size_t(seat)].cards, heroes;
    std::ranges::copy_if(left, std::back_inserter(heroes), MatchSetup::IsHero);
    std::erase_if(left, MatchSetup::IsHero);
    // A meltdown deck may mix all classes.
    const auto fits = [&](int hero, int one) { return type != "draft" || OrvantaCard::CheckCard(hero, one); };
    const auto fitting = [&](int hero) {
        return std::ranges::count_if(left, [&](int one) { return fits(hero, one); });
    };

    const auto chosen = std::ranges::find_if(wanted, MatchSetup::IsHero);
    int hero = chosen == wanted.end() ? 0 : *chosen;
    if (std::ranges::find(heroes, hero) == heroes.end() || fitting(hero) < SMALLEST_DECK - 1) {
        Utility::ShuffleList(heroes);
        hero =
            *std::ranges::max_element(heroes, {}, [&](int one) { return std::min<long>(fitting(one), SMALLEST_DECK); });
    }
    Ids deck{hero};
    const auto add = [&](int one) {
        if (fits(hero, one) && HasRoomFor(deck, one) && TakeOne(left, one)) deck.push_back(one);
    };
    for (const int one : wanted) add(one);
    Utility::ShuffleList(left);
    for (const int one : Ids(left))
        if (int(deck.size()) < SMALLEST_DECK) add(one);

    for (const int one : wanted)
        if (MatchSetup::IsCosmetic(one) && !std::ranges::count(deck, one) &&
            CopiesOf(db, seats[size_t(seat)].player, one) > 0)
            deck.push_back(one);
    return deck;
}

std::string TournamentRecord::PacksText() const {
    std::vector<std::string> texts;
    for (const Seat& seat : seats) {
        std::vector<std::string> packTexts;
        for (const Ids& cards : seat.packs) packTexts.push_back(fmt::format("{}", fmt::join(cards, ",")));
        texts.push_back(fmt::format("{}", fmt::join(packTexts, "#")));
    }
    return fmt::format("{}", fmt::join(texts, "&&&"));
}
