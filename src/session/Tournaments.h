#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "core/base/Routine.h"

struct Tournament_Game {
    std::string Player1_ID = "0", Player2_ID = "0";  // "0": not decided; below 0: has lost
    std::string ratio, result;
    int lobby_id = 0;
    std::string state;  // "waiting", "playing"
};

// The followed tournament as its last update described it.
struct TournamentInfo {
    int id = 0, size = 0, cursize = 0, lobby_id = 0;
    std::string type;  // contains "normal", "meltdown" or "draft"
    int round = 0;
    std::vector<std::string> waitList;  // "id:name"
    std::string champion, matchPass, chatText;
    bool isOpponentInProgress = false;
    std::string matches;  // the bracket
    std::map<std::string, Tournament_Game> ListTournamentGame;
    int opponentId = 0;

    const std::string& State() const { return state; }
    void SetState(const std::string& value);  // "finished" ends the joined tournament, too
    bool HasMatchToStart();                   // the player's match can begin, or go on; sets opponentId
    bool HasToWait() const;
    bool IsBeaten() const;  // the player is, for good
    std::string opponentID() const;

private:
    std::string state = "waiting";
};

// The player's seat.
struct TourNow {
    bool hasTour = false;  // he is called when it waits for him
    int id = 0;
    std::string passWord;
    void setTour(int newId, const std::string& password);
    void resetTour();
    void finishedTour();        // the tournament is still followed
    bool IsLeftBehind() const;  // by who closes the game now; a match that has begun asks for itself
};

enum class TournamentFrame { waiting, hierarchy };

namespace GameManager {

struct Tournaments {
    TournamentInfo tournamentInfo;
    TourNow tourNow;
    bool stopUpdateTournament = false;
    TournamentFrame currentFrame = TournamentFrame::waiting;  // which view its screen shows
    bool isStartMatch = false;                                // the player's match is being started
};
inline Tournaments tournaments;

// What a seat costs, in Shadow Vessarite. Types may be whole: "tournament/draft".
int TournamentFee(std::string_view type);
bool CheckTournamentFee(std::string_view type);  // tells the player when he can't pay it

void TourList();
void LobbyJoinTour(int tournamentId, const std::string& password, const std::string& type, bool rejoin);
void LobbyCreateTournament(int size, const std::string& type, const std::string& password);
void ReloadTour();
void TournamentReset();
void TournamentChat(const std::string& text);
void TournamentLeave();
void TournamentLeaveAfterStartTour();
void LobbyStartTournament();
void TournamentStartMatch(int opponentId);
void TournamentUpdate(bool isPingOnly);
void TournamentCheckMatchState(const std::vector<int>& matches);
void TournamentCheckNotifications();  // calls the player when his tournament waits for him

void CheckStartDraftTourDeck(int tournamentId);
void ChooseTourDeck(int tournamentId, int seat, const std::string& deck);
void ChooseTourLibraryCard(int tournamentId, int seat, int card, int packIndex, int cardIndex);
void GetLibraryCard(int cardIndex);
void RewardTourLibraryCard(int tournamentId, int seat);

}  // namespace GameManager

// The pick-and-pass draft that is open. Its screen derives from it.
class TournamentDraft {
public:
    static TournamentDraft* Current();  // null: none
    int Time_Out = 0, ownIndex = 0;
    bool isGetRandomCard = false;  // the time ran out: the server picks
    virtual std::string GetRandomPacksString() const = 0;
    virtual void ChooseLibraryCard(int card, bool report) = 0;
    virtual void GoToNextTurn(const std::string& picks, int packIndex, int cardIndex) = 0;

protected:
    TournamentDraft();
    virtual ~TournamentDraft();
};
