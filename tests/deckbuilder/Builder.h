#pragma once
#include <numeric>
#include <string>
#include <vector>

#include "../FreshGame.h"
#include "GameLayers.h"
#include "deckbuilder/DeckBuilderScreen.h"
#include "match/DeckText.h"
#include "session/HeaderMenu.h"

// The deck builder of an offline player.
struct Builder : FreshGame {
    explicit Builder(const std::vector<int>& library, const std::vector<int>& deck = {}, int width = 480,
                     int height = 270)
        : FreshGame(width, height) {
        RegisterGameLayers();
        GameManager::player.library = library;
        GameManager::decks.playerDeck = deck;
        Load("DeckBuilderV2");
        Wait(1);
    }

    DeckBuilderScreen& Screen() { return Get<DeckBuilderScreen>("Interface"); }
    DeckBuilderModel& Model() { return Screen().model; }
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
