#pragma once
#include <optional>
#include <vector>

#include "core/base/Routine.h"
#include "engine/ui/Motion.h"
#include "engine/ui/Text.h"
#include "modes/WorldQuests.h"

// Where a player without campaigns fights the computer: a few quests on a map, other ones every time.
class WorldMap : public engine::Component {
public:
    std::vector<engine::Ref<engine::Image>> locAvatars;  // the heroes at the eight places, within their buttons
    engine::SpritePtr reward;
    engine::Ref<engine::PanelAnimation> panelDetails;
    engine::Ref<engine::Text> textDetailsTitle, textDetailsInfo;

    void OnStart() override;
    void OnFrame(float) override;
    void OnButtonLocation(int location);  // 0 to 7
    void OnButtonDetailsAccept();
    void OnButtonDetailsCancel();
    static void Describe(engine::Type<WorldMap>& type);

private:
    Routine RefreshWorld();
    void Show(WorldQuests found);

    std::optional<WorldQuests> world;
    bool showInfo = false;
    bool isLoading = false;  // the next scene is on its way
};
