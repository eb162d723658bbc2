/*
 * At each start and end of a player's turn, stores the live match in the current tutorial,
 * replacing the one before; without a tutorial nothing is stored.
 */
#include "shell/TutorialManager.h"

#include "engine/scenefile/SceneValue.h"

static void SaveMatch() {
    if (TutorialManager* tutorial = TutorialManager::instance.Get())
        tutorial->savedGameModel = std::make_unique<GameModel>(GameModel::LiveModel());
}

void TutorialManager::OnPlayerTurnStart() { SaveMatch(); }
void TutorialManager::OnPlayerTurnEnd() { SaveMatch(); }

void TutorialManager::Describe(engine::Type<TutorialManager>& type) {
    FIELD(dialogs);
    FIELD(passConditions);
    FIELD(failDialogs);
}
