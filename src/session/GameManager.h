#pragma once
#include <string>
#include <string_view>

#include "core/base/Routine.h"
#include "engine/scene/SceneObject.h"

// The session: who plays, what he owns, which match he is in, and every question to the server. It is one for the whole
// run, and so a namespace; each header of this folder adds its subject to it, with a record of what is known
// (`player`, `match`, `lobby`, ...) and the operations that ask the server. Include the subjects you use:
//
//   GameManager::LobbyQuickGame();                       // session/Lobby.h
//   if (GameManager::player.playerMoney >= price) ...    // session/Player.h
//
// Operations return at once. What the server answers arrives in the record, in a callback, or as a message to a scene
// object; a refusal is shown by the HeaderMenu.
namespace GameManager {

// Makes the session and its loops: login refresh, scene changes, the real-time link. main calls it once; it reads the
// settings that the session mirrors.
void Start();

// Goes to a scene after 0.6 seconds, so that the curtain can fall; a later request in that time replaces this one.
// "Gameplay" may be asked for again while a match is open, other scenes only once.
// Whoever is in a match's room leaves it, whatever takes him away.
void LoadScene(const std::string& name);
// The same for a "back". It leaves no trail, or two screens would lead back to each other for ever.
void GoBack(const std::string& name);
bool IsGameplayScene();
// For answers that come late. Whoever has gone elsewhere stays there, and who reads a message first finishes it.
bool IsStillAt(const std::string& askedBy);
Routine LoadSceneWhenFree(std::string name, std::string askedBy);

struct SceneChange {
    std::string nextSceneName;  // last asked for
    std::string lastSceneName;  // the last menu scene that was left: where "back" leads
    float loadSceneCountdown = 0;
    bool isLoadingScene = false;
};
inline SceneChange scenes;
inline bool IsChangingScene() { return scenes.isLoadingScene || scenes.loadSceneCountdown > 0; }

// Receives OnSwipeLeft and OnSwipeRight, in a match OnSwipeUp and OnSwipeDown, and some answers. A screen sets it when
// it starts.
inline engine::Ref<engine::SceneObject> screenManagerObject;

// Every button calls it. For 0.3 seconds the board and other buttons take no input, so that one press is one press.
void PressedGUIButton(const std::string& sound = "click");
inline float buttonPressCountdown = 0;

void SetGameSpeed(float setting);  // 1 to 4, slow to fast
inline float gameSpeed = 4;
inline float oneSecond = 0.5f;  // of a match's movements, in real seconds

std::string Md5Sum(std::string_view text);  // of the lower-cased text, as the server compares it

}  // namespace GameManager
