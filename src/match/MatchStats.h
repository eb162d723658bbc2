#pragma once

#include <array>
#include <string>

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"

// What one side did in a match.
struct MatchData {
    int abilities = 0, allies = 0, items = 0, dmg = 0, maxDmg = 0, cardsDrawn = 0, alliesKilled = 0, cardsPlayed = 0,
        sacrificed = 0, turns = 0, heroAbilities = 0, weapons = 0, armor = 0, lowCost = 0, highCost = 0;
    std::string winClass;

    std::string ToJsonString() const;
};

// The figures of the current match for the screen after it and for the quests. Copies of a match never count.
class MatchStats {
public:
    static MatchStats& Instance();

    void Reset();
    void CardPlayed(Card card);
    void DamageDealt(OwnerSideEnum side, int amount);
    void CardDrawn(OwnerSideEnum side);
    void AllyKilled(OwnerSideEnum side);
    void Sacrificed(OwnerSideEnum side);
    void Turn(OwnerSideEnum side);
    void HeroAbility(OwnerSideEnum side);
    void Win(OwnerSideEnum side, std::string classWord);
    void SwitchTurn();
    void End();

    // The account before and after the match, filled in by the session once the result has arrived.
    int startGold = -1, endGold = -1, startXp = -1, endXp = -1, nextLevelXp = -1;
    int EarnedGold() const { return endGold - startGold; }
    int EarnedXp() const { return endXp - startXp; }
    bool IsReady() const { return endXp != -1; }
    int MatchElapsedTime() const { return endTimeSeconds - startTimeSeconds; }
    int TurnsCount() const { return (turns + (turns & 1)) / 2; }
    const MatchData& Of(OwnerSideEnum side) const { return data[static_cast<int>(side)]; }

    // The local player's figures.
    static std::string ToJsonString();

private:
    std::array<MatchData, 2> data;
    int startTimeSeconds = 0, endTimeSeconds = 0;
    int turns = 1;
};
