#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "match/MatchRecord.h"

// What the match screen knows of the player and of the match to come, and the history that the match writes. It
// outlives the scene, so that a new match can begin where the last one ended.
class MatchSession final : public MatchRecord {
public:
    static MatchSession& Instance();

    // Card ids, the hero among them. Cosmetics may be, too.
    std::vector<int> playerDeck, enemyDeck;
    std::string opponentName;

    // For a match against the computer: hero numbers 1 to 20, 0 for chance. Another match with both 0 keeps the
    // player's.
    void ChoosePractice(int playersHero, int opponentsHero);
    void ResetBattleVariables();

    // The starter deck of a hero; empty when there is none.
    static std::vector<int> StarterDeck(int hero);
    // A hero's number or the beginning of its name, a list of card ids, or lines of card names with counts ("2x Name").
    static std::vector<int> ParseDeck(std::string_view text);

    // A press of a button: for 0.3 seconds the board takes no input, so that the press does not reach a card, too.
    static void PressedGUIButton(const std::string& sound);
    float buttonPressCountdown = 0;
    bool isCardDraging = false;
    engine::Ref<engine::SceneObject> cardDragingObj;

    void SetGameSpeed(float setting);  // 1 to 4, slow to fast
};
