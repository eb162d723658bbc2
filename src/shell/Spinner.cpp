/*
 * Turns its object clockwise by real time, whatever the game's time scale: half a turn per second
 * makes 3.6 degrees in 0.02 seconds.
 */
#include "shell/Spinner.h"

#include "engine/base/Clock.h"
#include "engine/scenefile/SceneValue.h"

using namespace engine;

void Spinner::OnFrame(float) {
    // Normalizing after each small turn keeps rounding errors from building up in the rotation.
    const float angle = -360 * turnsPerSecond * Clock::UnscaledDeltaTime();
    GetTransform().SetLocalRotation(
        glm::normalize(GetTransform().LocalRotation() * glm::angleAxis(glm::radians(angle), glm::vec3(0, 0, 1))));
}

void Spinner::Describe(Type<Spinner>& type) { FIELD(turnsPerSecond); }
