#pragma once
#include <string>
#include <string_view>

#include "cardmodel/Card.h"
#include "engine/ui/Lists.h"

// The panel at the end of a match: how it ended, and the choice of the next one. A StatsAnimator beside it shows what
// both sides did.
class EndGame : public engine::Component {
public:
    engine::Ref<engine::RawImage> background;
    engine::Ref<engine::Image> rays, winnersPicture, playersPortrait, opponentsPortrait;
    engine::Ref<engine::SceneObject> winner;  // his framed picture; none after a draw
    engine::Ref<engine::Text> title, winnersName;
    engine::Ref<engine::SceneObject> sidesText;  // who they were
    engine::Ref<engine::Dropdown> playersHero, opponentsHero;
    engine::Ref<engine::SceneObject> nextMatch;  // the choice, after practice only
    engine::Ref<engine::SceneObject> noRewards;  // says so after a test game
    engine::Ref<engine::Text> okLabel, quitLabel;

    void Show(std::string_view endType);  // "victory", "defeat" or "draw"
    void ShowHeroes();                    // the portraits of the choice
    void OnButtonOK();                    // plays again, or leads back to where the match was found
    void OnButtonQuit();
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<EndGame>& type);

private:
    void ShowWinner(Card hero, bool isVictory);
    void ShowStatistics();
    void OfferHeroes();
    float leavesAfter = 0;  // seconds; 0: only with a button
};
