#pragma once
#include "GameLayers.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Files.h"
#include "engine/ui/Driver.h"
#include "session/HeaderMenu.h"

// The header over an empty scene, for a new player.
struct Screen : engine::Driver {
    explicit Screen(int width = 1280, int height = 720) : Driver(width, height) {
        engine::Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-shell-test");
        GamePrefs::Unload();
        GamePrefs::DeleteAll();
        RegisterGameLayers();
        Load("Kit");
    }
    ~Screen() { CoroutineManager::StopAll(); }
    static HeaderMenu& Header() { return HeaderMenu::Instance(); }
};
