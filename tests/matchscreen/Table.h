#pragma once
#include <string>

#include "GameLayers.h"
#include "cardmodel/SpecificCard.h"
#include "core/base/CoroutineManager.h"
#include "core/base/GamePrefs.h"
#include "engine/base/Files.h"
#include "engine/base/Random.h"
#include "engine/ui/Driver.h"
#include "match/DeckText.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Match.h"

// A match between two starter decks on a small screen, played with the pointer.
struct Table : engine::Driver {
    explicit Table(const char* hero = "boris", const char* opponent = "serena") : Driver(480, 270) {
        engine::Files::SetPersistentFolder(std::filesystem::temp_directory_path() / "orvanta-match-test");
        GamePrefs::Unload();
        GamePrefs::DeleteAll();
        GamePrefs::SetInt("showHelp", 0);
        GamePrefs::SetInt("atmosphericeffects", 0);
        RegisterGameLayers();
        GameManager::Start();
        GameManager::ResetBattleVariables();
        engine::Random::Seed(4);
        GameManager::decks.playerDeck = DeckText::Parse(hero);
        GameManager::decks.enemyDeck = DeckText::Parse(opponent);
        Load("Gameplay");
    }
    ~Table() { CoroutineManager::StopAll(); }

    glm::vec2 On(const glm::vec3& world) {
        const glm::vec3 pixel = engine::Camera::Main()->WorldToScreen(world);
        return {pixel.x, pixel.y};
    }
    glm::vec2 On(Card card) { return On(CardObject::Of(card)->GetTransform().Position()); }

    // The player may act in that phase, and nothing moves.
    bool UntilPlayersTurn(GameState::GameStateType phase) {
        return Within(60, [&] {
            Gameplay* game = Gameplay::Instance();
            return game->exiting || (game->IsPlayersTurn() && GameModel::CurGameState() == phase &&
                                     game->IsAnimationsDone() && GameManager::buttonPressCountdown <= 0);
        });
    }
};
