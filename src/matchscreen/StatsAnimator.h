#pragma once
#include <functional>

#include "engine/ui/Motion.h"
#include "engine/ui/Text.h"

// The figures at the end of a match, counted up as soon as the server has said what the match brought.
class StatsAnimator : public engine::Component {
public:
    engine::Ref<engine::Text> matchTime, turnsPlayed, goldEarned, xpEarned, currentXp;
    engine::Ref<engine::Image> xpBar;
    engine::Ref<engine::SceneObject> earnings;                          // the line of gold and experience
    engine::Ref<engine::SceneObject> allies, abilities, items, damage;  // both sides' numbers, and their shares
    float animationTime = 2, delay = 1;                                 // seconds

    void Show(bool newHasEarnings);  // a match that brings nothing waits for nobody
    bool IsCounting() const { return isWaiting || waited < delay + animationTime; }
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<StatsAnimator>& type);

private:
    void CountUp(float from, float to, std::function<void(float)> show);
    void CountUp(const engine::Ref<engine::Text>& text, int to);
    void Compare(const engine::Ref<engine::SceneObject>& line, int mine, int theirs);
    void Start();

    bool isWaiting = false, hasEarnings = false;
    float waited = 0;
};
