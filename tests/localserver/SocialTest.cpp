#include <doctest/doctest.h>

#include <fstream>

#include "Home.h"
#include "engine/base/Strings.h"

using engine::Split;

namespace {

// Ann and Bob, who have saved some vessarite.
struct TwoPlayers {
    Home home;
    Player ann{home, "ann@example.org"}, bob{home, "bob@example.org"};

    TwoPlayers() {
        home.End();
        std::ofstream(home.folder / "server.json")
            << nlohmann::json{{"port", home.port}, {"linkPort", home.linkPort}, {"vessarite", 1000}};
        home.Start();
        for (Player* player : {&ann, &bob}) REQUIRE(player->ComeNew() == "OK");
        for (auto& [player, name] : {std::pair(&ann, "Ann"), {&bob, "Bob"}})
            REQUIRE(player->Post("edit_account.php", "new_name=" + (player->name = name) + '\n').starts_with("OK"));
    }
};

std::string Guild(Player& player, const std::string& lines) { return player.Post("guild.php", "a=" + lines + '\n'); }
std::string GuildTag(Player& player) { return player.Lines("login_refresh.php", "id=login_refresh\n")[33]; }

}  // namespace

TEST_CASE("A guild lives from its founding to its end") {
    TwoPlayers players;
    auto& [home, ann, bob] = players;
    CHECK(Guild(ann, "create\nname=Iron%20Hold\ntag=iron\njoin_mode=invite") == "OK");
    CHECK(ann.Lines("login_refresh.php", "id=login_refresh\n")[6] == "800");
    CHECK(GuildTag(ann) == "IRON");
    CHECK(Guild(bob, "create\nname=iron%20hold\ntag=HOLD\njoin_mode=open") == "There is a guild of this name already.");

    const std::string id = Split(Split(Guild(bob, "list\nsearch=hold"), "\n")[2], "\t")[0], guild = "\nguild_id=" + id;
    CHECK(Guild(bob, "list\nsearch=nowhere") == "OK\nguilds=0");
    CHECK(Guild(bob, "join" + guild) == "This guild takes members by invitation only.");
    CHECK(Guild(bob, "request" + guild) == "OK\nrequested");
    CHECK(Guild(bob, "info") == "OK\nnone\ninvites=0\nrequests=1\n" + id + "\tIRON\tIron Hold");
    CHECK(Guild(bob, "approve\nuser_id=" + bob.id) == "You are not in a guild.");
    CHECK(Guild(ann, "approve\nuser_id=" + bob.id) == "OK");
    CHECK(Guild(bob, "request" + guild) == "You are in a guild already.");

    // What a member may not do, an officer may.
    CHECK(Guild(bob, "profile\ndescription=x\nmotd=y").starts_with("Your role"));
    CHECK(Guild(bob, "disband").starts_with("Your role"));
    CHECK(Guild(ann, "transfer\nuser_id=" + bob.id).starts_with("This member's role"));
    CHECK(Guild(ann, "promote\nuser_id=" + bob.id) == "OK");
    CHECK(Guild(bob, "profile\ndescription=We%09hold%0Airon\nmotd=<b>Hi") == "OK");
    CHECK(Guild(bob, "kick\nuser_id=" + ann.id).starts_with("This member's role"));

    CHECK(Guild(bob, "donate\namount=-5") == "Please donate at least one gold.");
    CHECK(Guild(bob, "donate\namount=500") == "OK\n20\n1\n500\n1000\n0");
    CHECK(Guild(bob, "donate\namount=1") == "You can donate 0 more gold today.");
    CHECK(Guild(ann, "donate\namount=500") == "OK\n20\n2\n0\n2000\n0");

    const auto info = Split(Guild(ann, "info"), "\n");
    REQUIRE(info.size() == 8);
    CHECK(info[2] == id + "\tIRON\tIron Hold\tinvite\tLeader\t2\tb Hi\tWe hold iron\t2\t0\t2000\t0\t500");
    CHECK(info[3] == "members=2");
    CHECK(info[4].starts_with(ann.id + "\tAnn\tLeader\t"));
    CHECK(info[5].starts_with(bob.id + "\tBob\tOfficer\t"));

    CHECK(Guild(ann, "leave").starts_with("Hand the guild"));
    CHECK(Guild(ann, "transfer\nuser_id=" + bob.id) == "OK");
    CHECK(Guild(bob, "kick\nuser_id=" + ann.id) == "OK");
    CHECK(GuildTag(ann) == "");
    CHECK(Guild(bob, "invite\nplayer_name=%20ann%20") == "OK");
    CHECK(Guild(ann, "accept" + guild) == "OK");
    CHECK(Guild(bob, "disband") == "OK");
    CHECK(GuildTag(ann) == "");
    CHECK(Guild(ann, "view" + guild) == "This guild no longer exists.");
}

TEST_CASE("A chat line reaches everybody in its room, and nobody else") {
    TwoPlayers players;
    auto& [home, ann, bob] = players;
    REQUIRE(Guild(ann, "create\nname=Iron Hold\ntag=IRON\njoin_mode=open") == "OK");
    LinkOf annsLink(ann), bobsLink(bob);
    CHECK(bobsLink.Next("joined")["room"] == "Global");

    CHECK(ann.Post("chat.php", "channel=Global\nmsg=<b>Hello%0Athere\nname=Bob\n") == "OK");
    const auto line = bobsLink.Next("vars")["vars"]["messages"][0];
    CHECK(line["name"] == "Ann");
    CHECK(line["tag"] == "IRON");
    CHECK(line["msg"] == "b Hello there");

    CHECK(ann.Post("chat.php", "channel=Global\nmsg=%FF\xFE!\n") == "OK");
    CHECK(bobsLink.Next("vars")["vars"]["messages"][0]["msg"] == "\uFFFD\uFFFD!");

    CHECK(ann.Post("chat.php", "channel=guild IRON\nmsg=Secret\n") == "OK");
    CHECK(bobsLink.Next("vars", 0.2).empty());
    CHECK(bob.Post("chat.php", "channel=guild IRON\nmsg=Hi\n").starts_with("Error"));
    CHECK(bob.Post("chat.php", "channel=game 5.30 1\nmsg=Hi\n").starts_with("Error"));
    CHECK(bob.Post("chat.php", "channel=Global\nmsg=" + std::string(300, 'x') + '\n').starts_with("Error"));

    // A new member is in the guild's chat at once, and finds what was said.
    REQUIRE(Guild(bob, "list\nsearch=") != "OK\nguilds=0");
    const std::string id = Split(Split(Guild(bob, "list\nsearch="), "\n")[2], "\t")[0];
    CHECK(Guild(bob, "join\nguild_id=" + id) == "OK");
    const auto room = bobsLink.Next("joined");
    CHECK(room["room"] == "guild IRON");
    CHECK(room["vars"]["messages"][0]["msg"] == "Secret");
}

TEST_CASE("A letter arrives as it was written, from whom it came") {
    TwoPlayers players;
    auto& [home, ann, bob] = players;
    const auto letters = [](Player& player) {
        return Split(player.Post("message.php", "action=GetMessages\n"), "###");
    };
    const auto send = [](Player& player, const std::string& owner, const std::string& subject,
                         const std::string& text) {
        return player.Post("message.php", "sender=Game Master\nowner=" + owner + "\nsubject=" + subject +
                                              "\ncontent=" + text + "\naction=SendMessage\n");
    };
    CHECK(letters(bob).size() == 1);
    CHECK(send(ann, "bob", "Hi;;;;;", "a;;;;b%0A####Bob;;;x;;;y;;;z;;;9;;;0#") == "OK");
    CHECK(send(ann, "nobody", "Hi", "") == "There is no player named nobody.");

    const auto box = letters(bob);
    REQUIRE(box.size() == 2);
    const auto fields = Split(box[1], ";;;");
    REQUIRE(fields.size() == 6);
    CHECK(fields[0] == "Ann");
    CHECK(fields[2].starts_with("a;; ;;b\n"));
    CHECK(fields[5] == "0");
    CHECK(bob.Lines("login_refresh.php", "id=login_refresh\n")[12] == "1");

    // Only its owner reads or deletes it.
    CHECK(ann.Post("message.php", "id=" + fields[4] + "\naction=Delete\n") != "OK");
    CHECK(bob.Post("message.php", "id=" + fields[4] + "\naction=Read\n") == "OK");
    CHECK(bob.Lines("login_refresh.php", "id=login_refresh\n")[12] == "0");
    CHECK(bob.Post("message.php", "id=" + fields[4] + "\naction=Delete\n") == "OK");
    CHECK(letters(bob).size() == 1);
}

TEST_CASE("Friends are those who asked each other") {
    TwoPlayers players;
    auto& [home, ann, bob] = players;
    const auto act = [](Player& player, const std::string& action, const std::string& name) {
        return player.Post("friend.php", "a=" + action + "\nplayer_id=1\nfriend_name=" + name + '\n');
    };
    CHECK(act(bob, "accept", "Ann").starts_with("This player no longer asks"));
    CHECK(act(ann, "add", "Bob") == "OK");
    CHECK(ann.Post("friend.php", "a=list\n") == "OK######Bob###");
    CHECK(bob.Post("friend.php", "a=list\n") == "OK#########Ann");
    CHECK(act(bob, "accept", "Ann") == "OK");
    CHECK(ann.Post("friend.php", "a=list\n") == "OK###Bob######");
    CHECK(act(ann, "remove", "Bob") == "OK");
    CHECK(bob.Post("friend.php", "a=list\n") == "OK#########");
}
