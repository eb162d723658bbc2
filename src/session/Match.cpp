/*
 * Holds the match's side of the network: what it sends to the game room, how its state is cleared,
 * and which of the two sides is the player's. The Link functions pass on what happens in the
 * match. ResetBattleVariables prepares the next match, while ClearMatchMirror empties what was
 * mirrored of the last one. The deck functions rest on GetMPPlayerSide, which compares the
 * mirrored names with the player's.
 */
#include "session/Match.h"

#include "cardmodel/OrvantaCard.h"
#include "core/base/CoroutineManager.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "match/DeckText.h"
#include "session/GameRoom.h"
#include "session/Lobby.h"
#include "session/Names.h"
#include "session/Player.h"
#include "session/Requests.h"

namespace GameManager {
namespace {

// Nobody reads the answer: the match is over in any case.
Routine _ReportSyncError(std::string token) {
    const FormText form =
        FormText().Add("game_id", match.mid).Add("name1", match.mpName1).Add("name2", match.mpName2).Add("cmd", token);
    co_yield DoPost("report_sync_error.php", form, true, std::make_shared<NetworkingResult>());
}

}  // namespace

void Match::SetMultiplayerTurnTimer(int seconds) {
    mpTurnTime = seconds;
    mpLastMoveTime = engine::Clock::RealTime();
    mpLastSecondsLeft = 60;
}

// Sends the whole history and not just the newest command.
void Match::LinkCommand() { SendToGameRoom("cmd", {{"cmdFull", mpHistory}}); }

void Match::LinkLog(const std::string& text) { SendToGameRoom("log", {{"msg", text}}); }

void Match::LinkEndGame(const std::string& winner) {
    SendToGameRoom("end", {{"res", winner}});
    endingGame = true;
}

void Match::LobbyPing() { GameManager::LobbyPing(); }

void Match::ReportSyncError(const std::string& token) {
    // Spectators stay silent; the report is left to those who play.
    if (!mpIsObserving) CoroutineManager::Start(_ReportSyncError(token));
}

void ResetBattleVariables() {
    match.playerName = player.playerName;
    match.level = player.playerLevel;
    match.mpIsObserving = false;
    match.mid = match.qid = match.conditionTurns = 0;
    match.mpState = match.mpVictor = "";
    match.missionPre = match.missionMidOpponent = match.missionMidPlayer = match.missionPost = match.missionSetup = "";
    // EndGame reports nothing while this is set, so without the reset the next match would bring
    // no result.
    match.isReported = false;
    match.mpGameOptions = {};
    match.mpHistory.clear();
    match.mpTurnIndex = 0;
    match.awaitedUntil = 0;
}

// Leaves the match's id and decks as they are.
void ClearMatchMirror() {
    for (std::string* text : {&match.mpHistory, &match.mpState, &match.mpName1, &match.mpName2, &match.mpRating1,
                              &match.mpRating2, &match.mpVictor, &match.mpTurn, &match.mpClocks})
        text->clear();
    match.mpTurnIndex = match.mpChatLines = 0;
    match.mpChatText.clear();
}

int GetMPPlayerSide() {
    const auto isPlayer = [](const std::string& name) {
        // A name not yet filled in is nobody's, even if the player's own is empty too.
        return !name.empty() && NamesAreEqual(name, player.playerName);
    };
    return isPlayer(match.mpName1) ? 1 : isPlayer(match.mpName2) ? 2 : 0;
}

// A spectator, on side 0, gets the first deck here and the second as the enemy's.
std::vector<int> GetMPPlayerDeck() { return DeckText::ReadIds(GetMPPlayerSide() == 2 ? match.mpDeck2 : match.mpDeck1); }

std::vector<int> GetMPEnemyDeck() {
    std::vector<int> deck = DeckText::ReadIds(GetMPPlayerSide() == 2 ? match.mpDeck1 : match.mpDeck2);
    // Only the computer's deck is filtered, by ids missing from the card list; a human's stays as
    // sent.
    if (match.mpName2 == "AI Opponent")
        std::erase_if(deck, [](int id) {
            if (OrvantaCard::IsInCardList(id)) return false;
            engine::Log::Warning("Removed invalid card from AI deck: {}", id);
            return true;
        });
    return deck;
}

}  // namespace GameManager
