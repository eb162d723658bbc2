#pragma once
#include <cerrno>
#include <filesystem>
#include <string>

#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Files.h"
#include "engine/ui/Driver.h"
#include "session/Campaign.h"
#include "session/Chat.h"
#include "session/Content.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Lobby.h"
#include "session/Match.h"
#include "session/Player.h"
#include "session/RealTimeLink.h"
#include "session/Requests.h"
#include "session/Session.h"
#include "session/Shop.h"
#include "session/Tournaments.h"

// The game at its first start: no settings, nobody has logged in, and nothing is left of the test before. What the
// session knows is cleared here and nowhere else; a new record of it belongs into Forget.
struct FreshGame : engine::Driver {
    // In a folder that a test names, the settings stay.
    explicit FreshGame(int width = 1280, int height = 720, const std::filesystem::path& folder = {})
        : Driver(width, height) {
        GamePrefs::Unload();
        engine::Files::SetPersistentFolder(folder.empty() ? OwnFolder() : folder);
        if (folder.empty()) GamePrefs::DeleteAll();
        Forget();
        GameManager::Start();
    }
    ~FreshGame() { Forget(); }

private:
    static std::filesystem::path OwnFolder() {  // test programs run side by side
        return std::filesystem::temp_directory_path() / ("orvanta-" + std::string(program_invocation_short_name));
    }
    static void Forget() {
        using namespace GameManager;
        CoroutineManager::StopAll();
        session = {};
        player = {};
        decks = {};
        match = {};
        lobby = {};
        tournaments = {};
        campaign = {};
        content = {};
        shop = {};
        GameManager::link = {};  // there is another in the system
        scenes = {};
        friends.clear();
        isServerProcessing = false;
        buttonPressCountdown = 0;
    }
};
