#pragma once
#include <numeric>
#include <string>
#include <vector>

#include "GameLayers.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "deckbuilder/DeckBuilderScreen.h"
#include "engine/base/Files.h"
#include "engine/ui/Driver.h"
#include "match/DeckText.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Player.h"
#include "session/Session.h"

// The deck builder of an offline player.
struct Builder : engine::Driver {
    explicit Builder(const std::vector<int>& library, const std::vector<int>& deck = {}, int width = 480,
                     int height = 270)
        : Driver(width, height) {
        engine::Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-deckbuilder-test");
        GamePrefs::Unload();
        GamePrefs::DeleteAll();
        RegisterGameLayers();
        GameManager::Start();
        GameManager::session = {};
        GameManager::player.library = library;
        GameManager::decks = {};
        GameManager::decks.playerDeck = deck;
        GameManager::scenes = {};
        Load("DeckBuilderV2");
        Wait(1);
    }
    ~Builder() { CoroutineManager::StopAll(); }

    DeckBuilderScreen& Screen() { return Get<DeckBuilderScreen>("Interface"); }
    DeckBuilderModel& Model() { return Screen().Model; }
    bool Asks() { return IsShown("Dialog"); }
    void Answer(const char* choice) {
        Click(std::string("Dialog/Panel/Choices/") + choice);
        Wait(0.4);
    }

    // Some copies of every card of the core set.
    static std::vector<int> CoreSet(int copies) {
        std::vector<int> library;
        for (int card = 1; card <= 200; ++card) library.insert(library.end(), size_t(card <= 20 ? 1 : copies), card);
        return library;
    }
};
