#pragma once
#include "engine/ui/Pointer.h"

// A creature beside the board: idles, walks, and answers a tap.
class PetController : public engine::Component {
public:
    // Puts the pet of that number under the object; a missing one is logged.
    static void Load(int number, engine::SceneObject& parent);
    static void Describe(engine::Type<PetController>& type);
};
