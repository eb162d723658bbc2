/*
 * Takes logins from the request to the player's records: by password, by the portal's token,
 * offline and through the screens. LoginLines builds a good answer line by line, a case changes
 * some lines by index, and Text joins them for the script. Login then sends its result to a scene
 * object, where Caller keeps it for the test to wait on. An online login leaves a copy without
 * secrets, from which offline play starts; a later refresh is laid over that copy.
 */
#include <doctest/doctest.h>

#include <fmt/ranges.h>

#include "FakeServer.h"
#include "engine/base/Log.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/InputField.h"
#include "session/Decks.h"
#include "session/KongregateAPI.h"

using namespace GameManager;

namespace {

// The place of a line is its meaning, and the cases below change lines by index, counted from 0: 1
// and 34 hold cards, 2 the deck, 5 the gold, 10 the name, 13 and 14 the token and its key, 27 the
// API key. Putting in a line shifts all that follow. Some lists hold damaged entries on purpose.
std::vector<std::string> LoginLines() {
    return {"OK",
            "8,21,21,22",
            "8,21",
            "",
            "",
            "700",
            "95",
            "40",
            "3",
            "1210",
            "+[ABC] Bob",
            "77",
            "5.30",
            "token",
            "key",
            "2",
            "1",
            "0",
            "",
            "127.0.0.1",
            "18531",
            "1",
            "2",
            "3",
            "4",
            "5",
            "6",
            "api-key",
            "7",
            "10",
            "2",
            "3:2,5:0,x,7:1",
            "0",
            "1,2,x",
            "4021,0",
            "9",
            "99",
            "12",
            "ABC",
            "The Owls",
            "Leader",
            "3",
            ""};
}
std::string Text(const std::vector<std::string>& lines) { return fmt::format("{}", fmt::join(lines, "\n")); }

// Hears what a screen hears.
struct Caller : engine::Component {
    std::string answer;
    void OnLogin(std::string text) { answer = text; }
    // Messages find a method by its name, so OnLogin has to be registered here to be heard.
    static void Describe(engine::Type<Caller>& type) { CALL(OnLogin); }
};

struct LoginServer : FakeServer {
    // These are the token and key from LoginLines; the server needs them to open what the client
    // sends once it is logged in.
    LoginServer() { sessionKeys["token"] = "key"; }
    // Base classes are built before members, so the game's types are registered and the world
    // stands when this object is created. The scene object holds the component; this is only a
    // pointer to it.
    Caller* caller = engine::SceneObject::Create("Caller")->Add<Caller>();
    std::string request;
    // The default password has blanks and capitals to show that it is trimmed and put in lower
    // case before it is sent.
    std::string LogIn(const std::string& answer, const std::string& password = " SeCret ") {
        // The answer is copied into the script, which stays in place after this call returns.
        scripts["login.php"] = [this, answer](const std::string& text) { return request = text, answer; };
        // An empty text means no answer yet, so what the last login left has to go first.
        caller->answer.clear();
        Login("bob@orvanta.test", password, &caller->Owner());
        Until([&] { return !caller->answer.empty(); });
        return caller->answer;
    }
};

}  // namespace

TEST_CASE("A login fills the player's records") {
    LoginServer server;
    REQUIRE(server.LogIn(Text(LoginLines())) == "OK");
    CHECK(server.Field(server.request, "login") == "bob@orvanta.test");
    CHECK(server.Field(server.request, "pw") == "secret");
    CHECK(server.Field(server.request, "create") == "False");

    CHECK(session.loggedOn);
    CHECK(session.loginToken == "token");
    CHECK(session.playerAPIKey == "api-key");
    CHECK(player.library == std::vector{8, 21, 21, 22, 4021});
    CHECK(decks.playerDeck == std::vector{8, 21});
    CHECK(player.playerMoney == 700);
    CHECK(player.playerRating == 1210);
    CHECK(player.playerName == "Bob");
    CHECK(player.playerStatus == 99);
    CHECK(player.guildTag == "ABC");
    CHECK(player.guildPendingCount == 3);
    CHECK(player.unopenedTZ == 6);
    CHECK(player.unopenedCP == 7);
    CHECK(player.unopenedKI == 9);
    // From "3:2,5:0,x,7:1" the pair with a count of 0 and the entry that is no pair are dropped.
    CHECK(player.unopenedDecks == std::map<int, int>{{3, 2}, {7, 1}});
    // The array has five places: the unreadable third entry and the missing ones are 0.
    CHECK(player.blockchainPrices == std::array{1, 2, 0, 0, 0});
    CHECK_FALSE(player.playerIsChatBanned);
    CHECK_FALSE(session.passwordChangeRequested);
}

TEST_CASE("A login that fails says why and changes nothing") {
    LoginServer server;
    player.playerMoney = 1;
    // Short codes that come unsealed are turned into a text for the player, except KO. A sealed
    // refusal is passed on word for word, with its PWRESET line if it has one. An OK with too few
    // lines is a bad response and must not be applied in part.
    const std::pair<const char*, const char*> cases[] = {{"raw:OLD", "Error: please update to the latest version"},
                                                         {"raw:KO", "KO"},
                                                         {"raw:RT", "Error contacting server. Please try again."},
                                                         {"Wrong password", "Wrong password"},
                                                         {"PWRESET\nWrong password", "PWRESET\nWrong password"},
                                                         {"OK\n1,2\n1,2", "Error: bad server response"},
                                                         {"", "Error: bad server response"},
                                                         {"raw:", "Error: bad server response"}};
    for (const auto& [answer, expected] : cases) CHECK(server.LogIn(answer) == expected);
    CHECK_FALSE(session.loggedOn);
    // The 1 set above is still there, and nothing was stored for offline play.
    CHECK(player.playerMoney == 1);
    CHECK(GamePrefs::GetString("offline_login").empty());
}

TEST_CASE("No secret reaches the log or the settings file, and offline play goes on from the last login") {
    // The capture begins before the server is built, so it hears the fixture's own start as well.
    engine::LogCapture log;
    LoginServer server;
    auto lines = LoginLines();
    // All secrets of this case, the password too, share the beginning "s3cr3t", so one search
    // finds any of them.
    lines[13] = "s3cr3t-token", lines[14] = "s3cr3t-key", lines[27] = "s3cr3t-api";
    const std::string cards = std::exchange(lines[1], "");  // a new account: he has yet to choose his hero
    server.sessionKeys["s3cr3t-token"] = "s3cr3t-key";
    REQUIRE(server.LogIn(Text(lines), "s3cr3t-password") == "OK");
    auto refresh = lines;
    refresh.erase(refresh.begin() + 12, refresh.begin() + 16);  // the refresh has no version, token and key
    refresh[1] = cards;
    refresh[5] = "650";
    refresh[14] = "0";
    server.scripts["login_refresh.php"] = [&](const std::string&) { return Text(refresh); };
    bool isRefreshed = false;
    const engine::Subscription listening = onLoginRefresh.Add([&] { isRefreshed = true; });
    LoginRefresh();
    REQUIRE(server.Until([&] { return isRefreshed; }));
    CHECK(player.playerMoney == 650);

    GamePrefs::Save();
    // Saved and unloaded first, so that the search below reads what was stored, not what is still
    // in memory.
    GamePrefs::Unload();
    for (const char* key : {"offline_login", "offline_login_refresh"})
        CHECK(GamePrefs::GetString(key).find("s3cr3t") == std::string::npos);
    CHECK_FALSE(log.Contains("s3cr3t"));

    LogOut();
    CHECK((session.loginToken + session.loginKey + session.typedPassword).empty());
    // The records are emptied, so that what is found after the offline login can only come from
    // the stored copy.
    player = {};
    GamePrefs::SetString("offline_deck", "15,41");
    decks.savedDecks = {"15,41"};
    session.isOffline = true;
    server.caller->answer.clear();
    Login("", "", &server.caller->Owner());
    // An offline login asks no server: the answer is there when Login returns, with no waiting.
    CHECK(server.caller->answer == "OK");
    CHECK(player.playerName == "Bob");
    CHECK(player.playerMoney == 650);
    CHECK(player.library == std::vector{8, 21, 21, 22, 4021});
    // The deck chosen offline goes before the deck of the stored login, which was "8,21".
    CHECK(decks.playerDeck == std::vector{15, 41});
    CHECK(decks.savedDecks.size() == 1);
    CHECK(session.loginToken.empty());

    // What was kept of one account is never mixed with the next.
    session.isOffline = false;
    lines[1] = "9", lines[5] = "100";
    REQUIRE(server.LogIn(Text(lines)) == "OK");
    CHECK(decks.savedDecks.empty());
    session.isOffline = true;
    Login("", "", &server.caller->Owner());
    // The new login says 100. A 650 here would mean that the refresh kept from before was laid
    // over it.
    CHECK(player.playerMoney == 100);

    GamePrefs::DeleteAll();
    Login("", "", &server.caller->Owner());
    CHECK(server.caller->answer == "Error: offline login cache not found");
}

TEST_CASE("A user of the web portal logs in with its token, which stays a secret, and the portal sees his figures") {
    LoginServer server;
    engine::LogCapture log;
    KongregateAPI& portal = *engine::SceneObject::Create("Portal")->Add<KongregateAPI>();
    // It is static so that the callback below can reach it without a capture.
    static std::string figures;
    KongregateAPI::onStatistic = [](std::string_view stat, int value) {
        figures += fmt::format("{}={} ", stat, value);
    };
    BuildConfig::portalDomain = "@portal.test";

    // An empty text, an id that is no number, and two parts instead of three: each must leave the
    // guest as he was.
    for (const char* malformed : {"", "x|Bob|s3cr3t", "17|s3cr3t"})
        portal.Owner().Send("OnKongregateAPILoaded", std::string(malformed));
    CHECK(KongregateAPI::userId == 0);
    CHECK(KongregateAPI::username == "Guest");
    CHECK_FALSE(BuildConfig::enableKongregate);
    // A sign-in has no effect as long as the portal has not been loaded with a good text.
    portal.Owner().Send("OnKongregateUserSignedIn", std::string("16|Ann|other"));
    CHECK_FALSE(BuildConfig::enableKongregate);
    portal.Owner().Send("OnKongregateAPILoaded", std::string("17|Bob|S3cr3t"));
    CHECK(BuildConfig::enableKongregate);
    CHECK(KongregateAPI::username == "Bob");

    server.scripts["login.php"] = [&](const std::string& text) { return server.request = text, Text(LoginLines()); };
    LoginKongregate(KongregateAPI::userId, KongregateAPI::gameAuthToken, &server.caller->Owner());
    REQUIRE(server.Until([&] { return server.caller->answer == "OK"; }));
    // The login is made of the id and the portal's domain. The token goes in md with its capitals
    // kept, unlike a typed password, and there is no pw field at all.
    CHECK(server.Field(server.request, "login") == "17@portal.test");
    CHECK(server.Field(server.request, "md") == "S3cr3t");
    CHECK(server.Field(server.request, "pw") == "(none)");
    CHECK(server.Field(server.request, "create") == "True");
    // "loaded" is told when the portal is ready, the other three after the login, from its
    // records.
    CHECK(figures == "loaded=1 Level=3 Rating=1210 Gold=700 ");

    std::string change;
    server.scripts["edit_account.php"] = [&](const std::string& text) { return change = text, "OK"; };
    ChangePassword("New", {});
    REQUIRE(server.Until([&] { return !change.empty(); }));
    // The new password is put in lower case before it is hashed. The current one isn't asked for,
    // as this user never typed any.
    CHECK(server.Field(change, "new_password") == Md5Sum("new"));
    CHECK(change.find("current_pw") == change.npos);

    // The search leaves out the first letter, so it finds the secret with a small or a capital s.
    CHECK_FALSE(log.Contains("3cr3t"));
    CHECK((session.typedPassword + GamePrefs::GetString("password")).empty());
    // These are static and would outlive the case, so a later one would start as a portal user.
    KongregateAPI::userId = 0, KongregateAPI::username = "Guest", KongregateAPI::gameAuthToken.clear();
    KongregateAPI::onStatistic = nullptr;
    BuildConfig::enableKongregate = false;
}

TEST_CASE("The answer to an older login is dropped") {
    LoginServer server;
    server.scripts["login.php"] = [&](const std::string& text) {
        auto lines = LoginLines();
        lines[10] = server.Field(text, "login");
        // The first answer is held back for 200 ms, while the second login has already been
        // called. The sleeping script holds the server's lock, so the other request may have to
        // wait too; whichever is served first, the name of the second must remain.
        if (lines[10] == "first") std::this_thread::sleep_for(std::chrono::milliseconds(200));
        return Text(lines);
    };
    Login("first", "x", &server.caller->Owner());
    Login("second", "x", &server.caller->Owner());
    server.Until([&] { return CoroutineManager::Count() == 0; });
    CHECK(player.playerName == "second");
    CHECK(session.login == "second");
}

TEST_CASE("A player logs in on the screen and comes to the main menu; without cards, to the choice of a hero") {
    for (const bool isNew : {false, true}) {
        LoginServer server;
        server.scripts["jasmine.php"] = [](const std::string&) { return "here is orvanta.test"; };
        server.scripts["login.php"] = [&](const std::string& text) {
            server.request = text;
            auto lines = LoginLines();
            if (isNew) lines[1] = lines[2] = lines[34] = "";
            return Text(lines);
        };
        server.Load("Preloader");
        REQUIRE(server.Until([] { return engine::Scenes::ActiveName() == "Login" && session.hasInternet; }));
        server.Wait(1);
        server.Click("Play");  // nothing is remembered: the menu opens
        server.Wait(0.5);
        server.Click(isNew ? "Menu/Panel/Rows/Create" : "Menu/Panel/Rows/Log In");
        server.Wait(0.5);
        const std::string form = isNew ? "Create Form/Panel/Rows/" : "Log In Form/Panel/Rows/";
        server.Click(form + "Email");
        // The blank and the capitals must be gone from the address in the settings below.
        server.Type(" Bob@Orvanta.Test");
        server.Click(form + "Password");
        server.Type("Secret");
        server.Click(form + "Buttons/Submit");
        // "Login" is excluded because it was itself the next scene when the preloader made way for
        // it.
        REQUIRE(server.Until([] { return !scenes.nextSceneName.empty() && scenes.nextSceneName != "Login"; }));
        CHECK(scenes.nextSceneName == (isNew ? "Choose" : "MainMenu"));
        CHECK(server.Field(server.request, "create") == (isNew ? "True" : "False"));
        CHECK(GamePrefs::GetString("email") == "bob@orvanta.test");
        CHECK(GamePrefs::GetString("password") == "secret");
    }
}
