#pragma once
#include <doctest/doctest.h>

#include <string>

#include "GameLayers.h"
#include "cardmodel/OrvantaCard.h"
#include "engine/scene/World.h"
#include "engine/ui/Driver.h"

// The driver with all cards and their components.
struct Cards : engine::Driver {
    explicit Cards(int width = 1280, int height = 720) : Driver(width, height) { RegisterGameLayers(); }
};
