#pragma once
#include <vector>

#include "engine/ui/Controls.h"
#include "engine/ui/Graphic.h"
#include "modes/Bracket.h"

// A match in the bracket: two players, their wins, and a way to watch.
class TournamentBracketMatch : public engine::Component {
public:
    std::vector<engine::Ref<engine::Text>> playerName, playerWins;
    std::vector<engine::Ref<engine::Image>> playerWinBg;
    engine::Color winBgColor, loseBgColor;
    engine::Ref<engine::Button> watch;

    void Show(const Bracket::Match& match);
    static void Describe(engine::Type<TournamentBracketMatch>& type);
};

// Draws the matches column by column, and lines from each to the one that its winner plays next.
class TournamentBracket : public engine::Component {
public:
    engine::Ref<TournamentBracketMatch> matchTemplate;
    engine::Ref<engine::Image> lineTemplate;
    engine::Ref<engine::SceneObject> champion;
    engine::Ref<engine::Text> championName;
    engine::Color decided, open;  // of lines

    void Show(const Bracket& bracket);
    void OnRectChanged() override;
    static void Describe(engine::Type<TournamentBracket>& type);

private:
    void Lay();
    void Line(glm::vec2 from, glm::vec2 to, bool isDecided);
    void Stroke(glm::vec2 from, glm::vec2 to, bool isDecided);

    Bracket shown;
    std::vector<engine::Ref<engine::SceneObject>> pieces;
};
