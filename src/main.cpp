#include <cstdio>
#include <exception>
#include <stdexcept>
#include <string>
#include <vector>

#include "GameLayers.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "engine/App.h"
#include "engine/base/Files.h"
#include "engine/net/KeyringStore.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Interface.h"
#include "match/DeckText.h"
#include "matchscreen/TestMode.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "shell/VideoOptions.h"
#include "wire/HomeServer.h"

// The first time the game runs, most pictures of cards are still being painted.
static Routine FollowThePainter() {
    constexpr int pause = 5;
    while (engine::Files::IsBeingPainted()) {
        co_yield WaitRealSeconds(pause);
        engine::Files::Refresh();
    }
}

static constexpr const char* USAGE =
    "game                 starts at the login\n"
    "game boris serena    plays a match of these heroes against the computer\n"
    "game --test va021    tries cards out, by their class or name\n"
    "game SCENE           opens one of data/scenes\n";

// Of the heroes on the command line: the player's, then his opponent's.
static std::vector<std::vector<int>> ReadDecks(int count, char** arguments) {
    std::vector<std::vector<int>> decks;
    for (int i = 1; i < count; ++i) {
        decks.push_back(DeckText::Parse(arguments[i]));
        if (decks.back().empty() || i > 2)
            throw std::invalid_argument(std::string("what is ") + arguments[i] + "? --help says what can be started");
    }
    return decks;
}

int main(int count, char** arguments) {
    using namespace engine;
    try {
        const std::string wanted = count > 1 ? arguments[1] : "Preloader";
        if (wanted == "--help" || wanted == "-h") {
            std::fputs(USAGE, stdout);
            return 0;
        }
        const bool isScene = Scenes::Exists(wanted);
        const bool isTest = wanted == "--test";
        const auto decks = isScene || isTest ? std::vector<std::vector<int>>() : ReadDecks(count, arguments);
        const auto stay = HomeServer::Configure();
        GamePrefs::SetSecureStore(std::make_shared<KeyringStore>());
        Loc::UseChosenLanguage();
        App& app = App::Get();
        app.Open({.width = 1600, .height = 900});
        Interface::Install();
        RegisterGameLayers();
        GameManager::Start();
        VideoOptions::Start();
        // Run from the sources, a scene file that is saved shows at once.
        if (Files::RunsFromSources()) Scenes::WatchFiles();
        if (isTest) TestMode::Start({arguments + 2, arguments + count});
        if (!decks.empty()) GameManager::decks.playerDeck = decks[0];
        if (decks.size() > 1) GameManager::decks.enemyDeck = decks[1];
        if (!Scenes::Load(isScene ? wanted : "Gameplay")) return 1;
        CoroutineManager::Start(FollowThePainter());
        app.Run();
        CoroutineManager::StopAll();
        GamePrefs::Save();
        app.Close();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
