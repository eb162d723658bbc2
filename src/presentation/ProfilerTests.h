#pragma once

#include "core/base/Routine.h"
#include "engine/ui/Text.h"

// The developers' timing scene: how long it takes to make a card anew from its id, and how long the computer opponent
// thinks about one move. Two buttons start the runs.
class ProfilerTests : public engine::Component {
public:
    engine::Ref<engine::Text> message;

    void OnStart() override;
    void ProfileSetCard();
    void ProfileAITime();
    static void Describe(engine::Type<ProfilerTests>& type);

private:
    Routine RunSetCard();
    Routine RunAITime();
    void ShowSeconds(double seconds);
};
