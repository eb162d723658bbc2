#pragma once
#include "engine/scenes/Scenes.h"
