/*
 * Sets up a repeatable match for the tests that use the pointer, and translates places in the
 * world into pixels for it. The constructor has to fix preferences, random seed and decks before
 * it loads the match screen, which starts from them. Tests then alternate between input at On and
 * waiting with UntilPlayersTurn.
 */
#pragma once
#include <string>

#include "../FreshGame.h"
#include "GameLayers.h"
#include "cardmodel/SpecificCard.h"
#include "engine/base/Random.h"
#include "match/DeckText.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"

// A match between two starter decks on a small screen, played with the pointer.
struct Table : FreshGame {
    explicit Table(const char* hero = "boris", const char* opponent = "serena") : FreshGame(480, 270) {
        GamePrefs::SetInt("showHelp", 0);
        GamePrefs::SetInt("atmosphericeffects", 0);
        RegisterGameLayers();
        GameManager::ResetBattleVariables();
        engine::Random::Seed(4);
        GameManager::decks.playerDeck = DeckText::Parse(hero);
        GameManager::decks.enemyDeck = DeckText::Parse(opponent);
        Load("Gameplay");
    }

    glm::vec2 On(const glm::vec3& world) {
        const glm::vec3 pixel = engine::Camera::Main()->WorldToScreen(world);
        return {pixel.x, pixel.y};
    }
    // Uses the card's place at this moment, so a card in motion should come to rest first.
    glm::vec2 On(Card card) { return On(CardObject::Of(card)->GetTransform().Position()); }

    // The player may act in that phase, and nothing moves.
    bool UntilPlayersTurn(GameState::GameStateType phase) {
        // A match that is being left also ends the wait with true, so that a finished match
        // doesn't cost the full sixty seconds. Callers can't take true as proof that the phase was
        // reached.
        return Within(60, [&] {
            Gameplay* game = Gameplay::Instance();
            return game->exiting || (game->IsPlayersTurn() && GameModel::CurGameState() == phase &&
                                     game->IsAnimationsDone() && GameManager::buttonPressCountdown <= 0);
        });
    }
};
