#pragma once
#include "engine/ui/Text.h"

// For who makes pets: one at a time, without a board.
class PetShowcase : public engine::Component {
public:
    engine::Ref<engine::SceneObject> petHolder;
    engine::Ref<engine::Text> title;
    int petNum = 1;

    void OnStart() override { LoadPet(petNum); }
    void LoadPet(int number);
    void OnStep(int step) { LoadPet(petNum + step); }
    static void Describe(engine::Type<PetShowcase>& type);
};
