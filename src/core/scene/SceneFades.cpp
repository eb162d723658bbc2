/*
 * Covers the screen with an alpha that follows the elapsed time. OnFrame moves each timer and
 * OnInterface draws from it through Cover, which puts the shared Gui state back afterwards.
 */
#include "core/scene/SceneFades.h"

#include <algorithm>

#include "core/SessionHooks.h"
#include "engine/App.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Gui.h"

using namespace engine;

// Over everything else of the immediate interface.
static void Cover(const TexturePtr& texture, float alpha) {
    const glm::vec2 screen = App::Get().ScreenSize();
    // Keeps the old color for the end. The clamp matters once a fade out has run past its time,
    // when alpha exceeds 1.
    const Color before = std::exchange(Gui::color, Color{0, 0, 0, std::clamp(alpha, 0.f, 1.f)});
    Gui::depth -= 10;
    Gui::DrawTexture({0, 0, screen.x, screen.y}, texture ? texture : Texture::White());
    Gui::depth += 10;
    Gui::color = before;
}

void FadeInScene::OnInterface() {
    // Once the time is over nothing is drawn, and a fade of 0 seconds never reaches the division.
    if (timeElapsed < secondsToFade) Cover(fadeTexture, 1 - timeElapsed / secondsToFade);
}

void FadeInScene::Describe(Type<FadeInScene>& type) {
    FIELD(secondsToFade);
    FIELD(fadeTexture);
}

void FadeOutScene::OnFrame(float seconds) {
    // With a delay of 1 and a fade of 3, darkening starts at 1, is half done at 2.5, and the scene
    // is requested after 4.
    if (timeElapsed > secondsToFade + delay) SessionHooks::LoadScene(nextSceneName);
    timeElapsed += seconds;
}

void FadeOutScene::OnInterface() {
    if (timeElapsed >= delay) Cover(fadeTexture, (timeElapsed - delay) / secondsToFade);
}

void FadeOutScene::Describe(Type<FadeOutScene>& type) {
    FIELD(secondsToFade);
    FIELD(delay);
    FIELD(nextSceneName).Required();
    FIELD(fadeTexture);
}
