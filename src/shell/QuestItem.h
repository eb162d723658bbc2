#pragma once
#include <functional>

#include "engine/ui/Controls.h"
#include "session/Campaign.h"

// A quest in a row: how far it is, as a bar and a number, and what it brings. A press unfolds its details.
class QuestItem : public engine::Component {
public:
    engine::Ref<engine::Text> titleText, rewardText, progress, detailsText, detailsTimeLeft;
    engine::Ref<engine::SceneObject> details, abandonButton, goldReward, svReward, checkmark;
    engine::Ref<engine::Image> bgFill;

    // Without a way to abandon it, the row is only shown.
    void Init(const QuestData& quest, std::function<void()> abandon = {});
    void ShowProgress(float done, int required);  // "3/5", and the bar
    void OnButtonDetails();
    void OnButtonAbandon();
    static void Describe(engine::Type<QuestItem>& type);

private:
    std::function<void()> abandon;
};
