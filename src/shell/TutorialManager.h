#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "match/GameModel.h"

// A tutorial match: its deck, and what is said at each step. No scene has one yet.
class TutorialManager : public engine::Component {
public:
    inline static const std::string fixedDeck = "1,21,22,23,24,25,26,27,28,29,30,31,32,33";
    inline static bool isPlayingTutorial = false;  // then nobody hurries the computer opponent
    inline static engine::Ref<TutorialManager> instance;

    std::vector<std::string> dialogs, passConditions, failDialogs;
    std::unique_ptr<GameModel> savedGameModel;  // as the match stood at the last change of turns

    static void OnPlayerTurnStart();
    static void OnPlayerTurnEnd();
    static bool CheckGameState() { return false; }  // whether the step is passed

    void OnStart() override { instance = this; }
    static void Describe(engine::Type<TutorialManager>& type);
};
