#pragma once
#include <doctest/doctest.h>

#include <string>

#include "cardmodel/OrvantaCard.h"
#include "cardsets/CardSets.h"
#include "core/RegisterCore.h"
#include "engine/scene/World.h"
#include "engine/ui/Driver.h"
#include "presentation/RegisterPresentation.h"

// The driver with all cards and their components.
struct Cards : engine::Driver {
    explicit Cards(int width = 1280, int height = 720) : Driver(width, height) {
        LoadCardSets();
        RegisterCore();
        RegisterPresentation();
    }
};
