#include "core/SessionHooks.h"

#include "core/AudioManager.h"
#include "engine/scenes/Scenes.h"

std::function<void(const std::string&)> SessionHooks::PressedGUIButton = [](const std::string& sound) {
    if (!sound.empty()) AudioManager::PlaySound(sound);
};

std::function<void(const std::string&)> SessionHooks::LoadScene = [](const std::string& scene) {
    static std::string wanted;
    static std::shared_ptr<engine::Scenes::Loading> loading;
    if (loading && !loading->IsDone() && wanted == scene) return;
    wanted = scene;
    loading = engine::Scenes::LoadAsync(scene);
};
