// What the server makes of a match's end: gold, experience, rating and the quests' progress.
#include <algorithm>
#include <string>

#include "core/base/Analytics.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "match/GameModel.h"
#include "match/MatchStats.h"
#include "session/Campaign.h"
#include "session/CheckValue.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/KongregateAPI.h"
#include "session/Match.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "session/Session.h"
#include "session/Unsent.h"

using namespace engine;
using NoteType = HeaderMenu::NotificationType;

namespace GameManager {

namespace {

// The order matters, as the value is sent: loss is 0, victory 1, draw 2.
enum class Result { loss, victory, draw };  // as the server numbers them

void ShowMessage(const std::string& text) {
    const std::string lower = ToLower(text);
    // "You earned 10 gold" is dropped, but "You earned 10 gold and opened a chest" is shown.
    // Dropped texts also skip the refresh below.
    if (Trim(text).empty() || (lower.starts_with("you earned") && lower.find("opened a chest") == lower.npos)) return;
    HeaderMenu::Instance().ShowNotification(text, NoteType::star);
    LoginRefresh(10);
}

void ReadEarnings(const Reply& reply) {
    HeaderMenu& header = HeaderMenu::Instance();
    ShowMessage(reply.Line(1));
    // Taken before the new numbers are read, so that the difference is what this match brought.
    player.playerMoneyPrev = player.playerMoney;
    player.playerExpPrev = player.playerExp;
    reply.ReadNumber(2, player.playerMoney);
    reply.ReadNumber(3, player.playerExp);
    const int level = reply.Number(4, player.playerLevel), rating = reply.Number(5, player.playerRating);
    // Say level 3 takes 100 experience and the player had 90. With 15 on level 4 he earned 25: the
    // earlier value becomes -10, and 15 minus -10 is 25. A jump over several levels subtracts each
    // one passed.
    if (level > player.playerLevel) {
        // As seen from the new level, so that the difference stays what was earned.
        for (int passed = player.playerLevel; passed < level; ++passed) player.playerExpPrev -= ExpForNextLevel(passed);
        header.ShowNotification(Loc::T("NOTIFY_LEVEL_UP", level), NoteType::star);
        header.ShowHelp(level == 2 ? HeaderMenu::HelpID::newLevelTwo : HeaderMenu::HelpID::newLevel);
        Analytics::Event("levelUp", {{"newLevel", std::to_string(level)}});
    }
    // Stored only now, since the comparison and the loop above need the old level.
    player.playerLevel = level;
    if (rating != player.playerRating) header.ShowNotification(Loc::T("PLAYER_NEW_RATING", rating), NoteType::trophy);
    player.playerRating = rating;
    reply.ReadNumber(6, player.playerShadowVessarite);
    KongregateAPI::SubmitPlayer();
}

// For quests that ask for victories of a class.
std::string ClassOfMyHero() {
    constexpr std::pair<UsableBy, const char*> CLASSES[] = {
        {UsableBy::Warrior, "Warrior"},    {UsableBy::Hunter, "Hunter"}, {UsableBy::Mage, "Mage"},
        {UsableBy::Priest, "Priest"},      {UsableBy::Rogue, "Rogue"},   {UsableBy::Vorrak, "Vorrak"},
        {UsableBy::Elemental, "Elemental"}};
    const Card hero = GameModel::LiveModel().players[0].hero;
    // The first match in the table's order wins; without a hero or a listed class the answer is
    // empty.
    for (const auto& [flag, name] : CLASSES)
        if (hero && HasAny(hero->UsableBy, flag)) return name;
    return "";
}

// Works from the earlier and current values in `player`, so it must run after ReadEarnings to show
// any gain.
void FillStatistics() {
    MatchStats& stats = MatchStats::Instance();
    stats.startGold = player.playerMoneyPrev;
    stats.endGold = player.playerMoney;
    stats.startXp = player.playerExpPrev;
    stats.endXp = player.playerExp;
    stats.nextLevelXp = ExpForNextLevel(player.playerLevel);
}

// Sends two reports, the result and the quests' progress, each with its own answer. The form
// values are taken from `match` and `player` now, before an answer can change them.
void ReportMatch(Result outcome) {
    const int code = int(outcome);
    // After a long break he has left the room: then it isn't his word that he has lost.
    const bool gaveUp = outcome == Result::loss && link.gameRoom;
    // The numbers are joined without separators: experience 1200, a victory, match 34 and no quest
    // give "12001340". The experience is that from before the reward.
    const std::string check = CheckValue(fmt::format("{}{}{}{}", player.playerExp, code, match.mid, match.qid));
    const FormText end = FormText()
                             .Add("mid", match.mid)
                             .Add("qid", match.qid)
                             .Add("res", code)
                             .Add("tid", match.tid)
                             .Add("gaveUp", gaveUp)
                             .Add("data", check);
    // The ids are copied, as a late answer may come when `match` already holds the next one.
    SendUntilAnswered("endgame.php", end, [code, mid = match.mid, qid = match.qid](const Reply& reply, bool late) {
        if (reply.IsOK()) {
            Analytics::Event(
                "endGame",
                {{"result", std::to_string(code)}, {"mid", std::to_string(mid)}, {"qid", std::to_string(qid)}});
            ReadEarnings(reply);
        } else {
            ShowRefusal(reply);
        }
        // Also after a refusal, where it shows that nothing was gained.
        if (!late) FillStatistics();  // else those of the next match may be counted by now
    });

    int sum = 0;
    // At most the first three quests count: progress of 2, 0, 5 and 1 gives 7. With fewer quests
    // the sum is over those there are.
    for (size_t i = 0; i < std::min<size_t>(3, campaign.quests.size()); ++i) sum += campaign.quests[i].progress;
    const FormText progress = FormText("a=progress")
                                  .AddEscaped("data", MatchStats::ToJsonString())
                                  .Add("sum", sum)
                                  .Add("check", CheckValue(check));
    // Who was thrown out as his match ended may see its end once more where he goes on with it.
    const std::string number =
        match.mid ? Md5Sum(fmt::format("{} {} {}", match.mid, match.mpDeck1, match.mpDeck2)) : "";
    SendUntilAnswered(
        "quests.php", progress,
        [](const Reply& reply, bool) {
            // Before ReadQuests replaces them: listeners of onQuestProgress can then compare old
            // with new.
            campaign.questBaseline = campaign.quests;
            ReadQuests(reply);
            onQuestProgress();
            LoginRefresh();
        },
        number);
}

// Closes the match on this side first, then reports it. Offline it ends with the statistics, and
// nothing is sent.
void EndGame(Result outcome) {
    static constexpr const char* SOMEBODY = "Somebody";
    // A match's end may be noticed more than once; only the first call counts, until
    // ResetBattleVariables clears the flag.
    if (std::exchange(match.isReported, true)) return;
    campaign.questBaseline.clear();
    MatchStats::Instance().End();
    // Earned gold and experience start at zero here, so an offline match or a refused report
    // doesn't show the gains of the one before.
    player.playerMoneyPrev = player.playerMoney;
    player.playerExpPrev = player.playerExp;
    if (session.isOffline) {
        FillStatistics();
        return;
    }
    // Fills in the winner of a network match only if none is known yet; the server's word stays.
    if (match.mid && match.mpVictor.empty())
        match.mpVictor = outcome == Result::victory ? player.playerName : outcome == Result::loss ? SOMEBODY : "DRAW";
    if (outcome == Result::loss && match.tid) match.isTourObserving = true;
    // Before ReportMatch, which puts the statistics into the quest report; counted later, this
    // victory would be missing there.
    if (outcome == Result::victory) MatchStats::Instance().Win(OwnerSideEnum::Player, ClassOfMyHero());
    // A match without an id is always reported, a network match only by those who play it.
    if (!match.mid || !match.mpIsObserving) ReportMatch(outcome);
}

}  // namespace

void EndGameVictory() { EndGame(Result::victory); }
void EndGameLoss() { EndGame(Result::loss); }
void EndGameDraw() { EndGame(Result::draw); }

}  // namespace GameManager
