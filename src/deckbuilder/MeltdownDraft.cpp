#include "deckbuilder/MeltdownDraft.h"

#include <fmt/format.h>

#include <algorithm>

#include "deckbuilder/DeckCardInfo.h"
#include "deckbuilder/SampleCards.h"
#include "engine/base/Strings.h"
#include "match/DeckText.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Lobby.h"
#include "session/Match.h"
#include "session/Player.h"
#include "session/Requests.h"
#include "session/Tournaments.h"

using namespace engine;
using namespace GameManager;

constexpr float ON_THE_WAY = 3;  // seconds that the deck may take to the server

bool MeltdownDraft::IsActive() { return decks.deckBuilderType == DeckBuilderTypeEnum::meltdown; }

Routine MeltdownDraft::LoadPool() {
    problem.clear();
    const auto result = std::make_shared<NetworkingResult>();
    if (match.tid > 0) {  // everybody's packs were dealt when the tournament began
        co_yield DoPost("tournament.php", FormText("a=get_tour_info").Add("tour_id", match.tid), true, result);
        const Reply reply(*result);
        if (reply.IsError()) problem = reply.Message();
        const auto seats = Split(reply.Line(0), "&&&");
        seat = OwnTourIndex(reply.Text());
        pool = ParsePacks(size_t(seat) < seats.size() ? seats[size_t(seat)] : "");
        if (const auto turn = Split(reply.Line(2), "#"); turn.size() >= 3)
            secondsLeft = float(ParseInt(turn[2]).value_or(0)) - ON_THE_WAY;
    } else {
        co_yield DoPost("lobby.php", FormText("a=game_mode").Add("game_id", match.mid), true, result);
        co_yield DoPost("iap.php", FormText().Add("random4packs", fmt::format("{}", fmt::join(match.packs, ""))), true,
                        result);
        const Reply reply(*result);
        if (reply.IsError()) problem = reply.Message();
        pool = ParsePacks(reply.Text());
    }
    packs = DeckText::Write(pool);
    if (pool.empty() && SampleCards::AreWanted()) pool = SampleCards::MeltdownPool();
    std::ranges::copy_if(player.library, std::back_inserter(pool), DeckCardInfo::IsCosmetic);
}

std::vector<int> MeltdownDraft::ParsePacks(std::string_view response) {
    std::vector<int> cards;
    for (const std::string& pack : Split(response, "#"))
        for (const int card : DeckText::ReadIds(pack))
            if (card > 0) cards.push_back(card);
    return cards;
}

void MeltdownDraft::Update(float seconds) {
    if (isJoining) return;
    if (secondsLeft) *secondsLeft -= seconds;
    if (!match.mid || (pingCountdown -= seconds) > 0) return;
    pingCountdown = PingSeconds;
    LobbyPing();
}

Routine MeltdownDraft::Play(std::vector<int> deck) {
    isJoining = true;
    const std::string text = DeckText::Write(deck);
    if (match.tid > 0) {
        ChooseTourDeck(match.tid, seat, text);
        co_return;  // its screen follows once the server has the deck
    }
    if (match.mid) {
        co_yield CheckExistGame(match.mid);
        if (scenes.nextSceneName != "Lobby") LobbySendDraftDeck(match.mid, text);
    } else {
        LobbyCreateMeltdownGame(text);
    }
    isJoining = false;
}

int MeltdownDraft::OwnTourIndex(std::string_view tourInfo) {
    const auto lines = Split(tourInfo, "\n");
    if (lines.size() < 2) return 0;
    const auto players = Split(lines[1], "#");
    const auto own = std::ranges::find_if(
        players, [](const std::string& entry) { return entry.substr(0, entry.find(':')) == player.playerId; });
    return own == players.end() ? 0 : int(own - players.begin());
}

void MeltdownDraft::Cancel() { match.mid ? LobbyLeaveGame() : LoadScene("Lobby"); }
