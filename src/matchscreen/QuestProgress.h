#pragma once
#include "core/base/Routine.h"
#include "engine/base/Signal.h"
#include "engine/ui/Graphic.h"
#include "shell/QuestItem.h"

// Shows after a match how each quest moved on, one after the other, and what a completed one brings.
class QuestProgress : public engine::Component {
public:
    engine::Ref<QuestItem> questItem;
    engine::Ref<engine::Image> reward;  // rises from the row

    void OnCreated() override;
    static void Describe(engine::Type<QuestProgress>& type);

private:
    Routine _Animate();
    void ShowReward(const QuestData& quest);
};
