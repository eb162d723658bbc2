#include <doctest/doctest.h>

#include <fstream>

#include "GameClient.h"
#include "engine/base/Strings.h"
#include "session/Chat.h"
#include "session/Guilds.h"
#include "session/Lobby.h"
#include "session/Mail.h"
#include "session/Match.h"
#include "session/RealTimeLink.h"
#include "session/Requests.h"
#include "session/Tournaments.h"

using engine::Split;
using GameManager::player;
using GameManager::tournaments;

namespace {

struct HeardChat final : ChatManager {
    HeardChat() { Install(); }
    void OnGotMessages(const engine::SocketClient::Room& room, const std::vector<Message>& messages) override {
        for (const Message& message : messages) heard += room.name + "/" + message.sender + "/" + message.text + "\n";
    }
    std::string heard;
};

// Bob plays with the game's client; Ann only speaks its language.
struct BobAndAnn {
    Home home;
    Player ann{home, "ann@example.org"};
    std::unique_ptr<GameClient> bob;

    BobAndAnn() {
        home.End();
        std::ofstream(home.folder / "server.json")
            << nlohmann::json{{"port", home.port}, {"linkPort", home.linkPort}, {"vessarite", 1000}};
        home.Start();
        REQUIRE(ann.ComeNew() == "OK");
        Player account(home, "bob@example.org");
        REQUIRE(account.ComeNew() == "OK");
        bob = std::make_unique<GameClient>(home);
        GameManager::Login("bob@example.org", "secret", {});
        REQUIRE(bob->Until([] { return GameManager::link.state == GameManager::LinkStateEnum::joining; }));
    }
};

}  // namespace

TEST_CASE("The client founds a guild, and its chat and mail follow") {
    BobAndAnn both;
    GameClient& bob = *both.bob;
    HeardChat chat;
    std::string answer;
    GameManager::CreateGuild("Iron Hold", " iron ", "open",
                             [&](const GuildResult& result) { answer = result.ok ? player.guildTag : result.error; });
    REQUIRE(bob.Until([&] { return !answer.empty(); }));
    CHECK(answer == "IRON");  // known when the screen is told
    CHECK(player.playerShadowVessarite == 800);
    REQUIRE(bob.Until([] { return GameManager::link.socketClient->FindRoom("guild IRON") != nullptr; }));
    CHECK(GameManager::GetGuildOnlineNames() == std::set<std::string>{"player2"});

    CHECK(both.ann.Post("guild.php", "a=join\nguild_id=" + player.guildId + "\n") == "OK");
    CHECK(both.ann.Post("chat.php", "channel=guild IRON\nmsg=Hello%20%26%20welcome%2B\n") == "OK");
    GameManager::LinkChat("guild IRON", " a<b>c & 100%\n");
    CHECK(bob.Until([&] { return chat.heard.find("Player2/a b c & 100%") != std::string::npos; }));
    CHECK(chat.heard.find("guild IRON/[IRON] Player1/Hello & welcome+") != std::string::npos);

    GameManager::SendLetter(" Player1 ,, Player2", "", "Two\nlines; 1+1=2 #1");
    std::vector<MailLetter> letters;
    REQUIRE(bob.Until([&] {
        if (!GameManager::isServerProcessing) GameManager::GetLetters([&](const auto& got) { letters = got; });
        return !letters.empty();
    }));
    CHECK(letters[0].subject == "No subject");
    CHECK(letters[0].text == "Two\nlines; 1+1=2 #1");
    CHECK_FALSE(letters[0].isRead);
    player.unreadMessages = 1;
    GameManager::ReadLetter(letters[0]);
    CHECK(bob.Until([] { return player.unreadMessages == 0; }));
    CHECK(Split(both.ann.Post("message.php", "action=GetMessages\n"), "###").size() == 2);
}

TEST_CASE("The client enters a tournament by its row in the lobby and comes to its match") {
    BobAndAnn both;
    GameClient& bob = *both.bob;
    bool isListed = false;
    GameManager::LobbyList("", [&] { isListed = true; });
    REQUIRE(bob.Until([&] { return isListed; }));
    const auto& games = GameManager::lobby.mpGames;
    const auto row = std::ranges::find(games, "tournament/normal", &MPGameInfo::type);
    REQUIRE(row != games.end());
    const int id = row->id;
    GameManager::LobbyJoinGame(id, "", row->type);
    REQUIRE(bob.Until([&] { return tournaments.tourNow.id == id; }));
    CHECK(tournaments.currentFrame == TournamentFrame::waiting);
    CHECK(bob.Until([] { return player.playerShadowVessarite == 900; }));

    const std::string tour = "\ntour_id=" + std::to_string(id) + '\n';
    CHECK(both.ann.Post("tournament.php", "a=join_tour" + tour).starts_with("OK\njoined"));
    CHECK(both.ann.Post("tournament.php", "a=chat_tour\nchattext=Hi # all|" + tour) == "OK");
    GameManager::TournamentUpdate(false);
    REQUIRE(bob.Until([] { return tournaments.tournamentInfo.cursize == 2; }));
    CHECK(tournaments.tournamentInfo.waitList == std::vector<std::string>{"2:Player2", "1:Player1"});
    CHECK(tournaments.tournamentInfo.chatText ==
          "(System) Player2 has joined.#(System) Player1 has joined.#Player1 Hi   all");
    GameManager::LobbyStartTournament();
    REQUIRE(bob.Until([] { return tournaments.currentFrame == TournamentFrame::hierarchy; }));
    GameManager::TournamentUpdate(false);
    REQUIRE(bob.Until([] { return tournaments.tournamentInfo.HasMatchToStart(); }));
    GameManager::TournamentStartMatch(tournaments.tournamentInfo.opponentId);
    REQUIRE(bob.Until([] { return GameManager::match.mid != 0; }));
    CHECK(Split(both.ann.Post("tournament.php", "a=tour_match" + tour), "\n")[2] ==
          std::to_string(GameManager::match.mid));

    // He leaves, and Ann has won.
    GameManager::TournamentLeave();
    REQUIRE(bob.Until([] { return GameManager::match.tid == 0; }));
    CHECK(Split(both.ann.Post("tournament.php", "a=tour_update" + tour), "\n")[5] == "1:Player1");
}

TEST_CASE("The client drafts: its pick goes out, and everybody's come back") {
    struct Draft final : TournamentDraft {
        std::string GetRandomPacksString() const override { return ""; }
        void ChooseLibraryCard(int card, bool) override { given = card; }
        void GoToNextTurn(const std::string& picks, int pack, int card) override {
            turns.push_back(picks + "/" + std::to_string(pack) + "/" + std::to_string(card));
        }
        int given = 0;
        std::vector<std::string> turns;
    };
    BobAndAnn both;
    GameClient& bob = *both.bob;
    GameManager::LobbyCreateTournament(2, "tournament/draft", "secret");
    REQUIRE(bob.Until([] { return tournaments.tourNow.hasTour; }));
    CHECK(tournaments.tourNow.passWord == "secret");
    CHECK(player.playerShadowVessarite == 300);
    const int id = tournaments.tourNow.id;
    const auto ask = [&](const std::string& lines) {
        return both.ann.Post("tournament.php", "a=" + lines + "\ntour_id=" + std::to_string(id) + '\n');
    };
    CHECK(ask("join_tour\np=guess") == "The password is wrong.");
    CHECK(ask("join_tour\np=secret").starts_with("OK\njoined"));
    GameManager::TournamentUpdate(false);
    REQUIRE(bob.Until([] { return tournaments.tournamentInfo.cursize == 2; }));
    GameManager::LobbyStartTournament();
    REQUIRE(bob.Until([] { return GameManager::scenes.nextSceneName == "DraftMode"; }));

    Draft draft;
    const auto packs = Split(Split(ask("get_tour_info"), "\n")[0], "&&&");
    const std::string own = Split(packs[0], ",")[0], anns = Split(packs[1], ",")[0];
    GameManager::ChooseTourLibraryCard(id, 0, std::stoi(own), 0, 0);
    GameManager::GetLibraryCard(0);
    CHECK(ask("choose_library_card\ncard_number=" + anns + "\ncur_pack_index=0\ncur_card_index=0") == "OK");
    REQUIRE(bob.Until([&] {
        if (!draft.turns.empty()) return true;
        GameManager::GetLibraryCard(0);
        return false;
    }));
    CHECK(draft.turns[0] == own + "#" + anns + "/0/1");
    CHECK(draft.given == 0);
}
