#pragma once
#include <functional>
#include <string>

// What scenes and controls ask of the session manager, which puts its own functions here when it starts. Until then a
// press only sounds, and a scene is loaded at once.
struct SessionHooks {
    static std::function<void(const std::string& sound)> PressedGUIButton;
    static std::function<void(const std::string& scene)> LoadScene;  // may be called every frame until it happens
};
