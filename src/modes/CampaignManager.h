#pragma once
#include <array>
#include <vector>

#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"
#include "session/Campaign.h"

// The campaign: a camera over the world, and on each open region its ten missions. The regions' markers are found by
// their names: "Canvas/Panel/Map/Missions/Mission 1", and so on.
class CampaignManager : public engine::Component {
public:
    engine::Ref<engine::Camera> camera;
    engine::Ref<engine::SceneObject> forestMap, desertMap, iceMap, lavaMap, darkMap, mountainMap, cityMap;
    engine::Ref<engine::SceneObject> sky;  // follows the camera from region to region
    engine::Ref<engine::Text> mapName, progressStars;
    std::vector<engine::Ref<engine::SceneObject>> chests, chestsOpen;
    std::vector<engine::Ref<engine::Text>> neededStars;
    engine::Ref<engine::SceneObject> buttonLeft, buttonRight;
    engine::SpritePtr mapDotOff, mapDotOn, mapFlagHuman, mapFlagShadow;

    engine::Ref<engine::PanelAnimation> missionDetails, fade;
    engine::Ref<engine::Text> missionName, missionObjective, missionGold, missionExp;
    engine::Ref<engine::Image> missionHero1, missionHero2;
    std::vector<engine::Ref<engine::SceneObject>> missionOnBg;
    std::vector<engine::Ref<engine::SceneObject>> missionStars;  // of the difficulties: they shine once it is won
    std::vector<engine::Ref<engine::Button>> missionDiffButtons;

    engine::Ref<engine::SceneObject> chestTooltip;
    engine::Ref<engine::Text> chestVessarite, chestRarity, chestClass;

    void OnStart() override;
    void OnFrame(float) override;

    void OnMissionClick(int mission);
    void OnDetailsDiffButton(int difficulty);  // 0 to 2
    void OnDetailsBattle();
    void OnDetailsCancel();
    void OnButtonChest(int chest);  // 0 to 2
    void OnButtonLeft() { OnButtonMap(curMap - 1); }
    void OnButtonRight() { OnButtonMap(curMap + 1); }
    void OnButtonDaily();
    void HideChestTooltip();
    static void Describe(engine::Type<CampaignManager>& type);

private:
    void WireMarkers();
    bool CloseTopmost();
    void OnGotCampaigns();
    void OnButtonMap(int map);
    void DisplayMap(int map);
    void DrawMissions(int map, engine::SceneObject& region);
    void DrawWay(engine::SceneObject& missions, int map);
    void FlyTo(const glm::vec3& target);
    void SetMissionDetails(const CampaignMissionInfo& mission);
    void ShowChestTooltip(int chest);

    static int curMap;             // the campaign opens where it was left,
    static std::string curPlayer;  // by the same player
    CampaignMissionInfo currentCampaignMission;
    int curHero = 0;
    std::vector<engine::Subscription> clicks;  // on the regions
    int shownChest = -1;
    std::vector<engine::Ref<engine::SceneObject>> dailyChests;  // of regions where the player has won
    float startCountdown = 0;                                   // until the first mission is pointed out
    engine::Ref<engine::SceneObject> startMarker;
};
