#pragma once
#include "../FreshGame.h"
#include "GameLayers.h"
#include "session/HeaderMenu.h"

// The header over an empty scene, for a new player.
struct Screen : FreshGame {
    explicit Screen(int width = 1280, int height = 720) : FreshGame(width, height) {
        RegisterGameLayers();
        Load("Kit");
    }
    static HeaderMenu& Header() { return HeaderMenu::Instance(); }
};
