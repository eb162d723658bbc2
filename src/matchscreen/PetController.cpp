#include "matchscreen/PetController.h"

void PetController::Load(int, engine::SceneObject&) {}
void PetController::Describe(engine::Type<PetController>&) {}
