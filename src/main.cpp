#include <cstdio>
#include <exception>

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
#include "server/Decks.h"
#include "server/GameManager.h"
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

int main(int count, char** arguments) {
    using namespace engine;
    try {
        const auto stay = HomeServer::Configure();
        GamePrefs::SetSecureStore(std::make_shared<KeyringStore>());
        Loc::UseChosenLanguage();
        App& app = App::Get();
        app.Open({.width = 1600, .height = 900});
        Interface::Install();
        RegisterGameLayers();
        GameManager::Start();
        if (count == 1) VideoOptions::Start();
        // Run from the sources, a scene file that is saved shows at once.
        if (Files::RunsFromSources()) Scenes::WatchFiles();
        // The login; game SCENE; or the heroes of a match against the computer: game boris serena
        const std::string wanted = count > 1 ? arguments[1] : "Preloader";
        const bool isScene = Scenes::Exists(wanted);
        if (!isScene) {
            GameManager::decks.playerDeck = DeckText::Parse(wanted);
            if (count > 2) GameManager::decks.enemyDeck = DeckText::Parse(arguments[2]);
        }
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
