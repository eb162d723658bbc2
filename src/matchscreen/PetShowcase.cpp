#include "matchscreen/PetShowcase.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "matchscreen/PetController.h"

using namespace engine;

void PetShowcase::LoadPet(int number) {
    petNum = std::clamp(number, 1, 999);
    for (SceneObject* pet : std::vector(petHolder->Children())) World::Get().Destroy(pet);
    PetController::Load(petNum, *petHolder);
    title->text = fmt::format("Pet {}", petNum);
}

void PetShowcase::Describe(Type<PetShowcase>& type) {
    FIELD(petHolder).Required();
    FIELD(title).Required();
    FIELD(petNum);
    CALL(OnStep);
}
