/*
 * Runs the campaign's map screen, from the world view to the start of a battle. OnStart connects
 * the markers and asks the session for the campaigns; once they are there, OnGotCampaigns picks a
 * map and DisplayMap draws it, as it does again after each change of map. A click on a marker
 * copies a mission into currentCampaignMission and fills the details panel from it, and
 * OnDetailsBattle hands that copy to CampaignRules::Begin before it loads the next scene.
 * Progress, decks and campaign data stay with GameManager and are read anew for each drawing. The
 * static curMap and curPlayer outlive the screen, which is how the campaign reopens on the same
 * map.
 */
#include "modes/CampaignManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "cardmodel/CardIds.h"
#include "core/AudioManager.h"
#include "core/SceneUtility.h"
#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "core/base/Presence.h"
#include "engine/base/Localization.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "modes/CampaignDialogue.h"
#include "modes/CampaignRules.h"
#include "session/Content.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"
#include "session/Names.h"
#include "session/Player.h"
#include "session/Session.h"
#include "tween/sTween.h"

using namespace engine;

// -1 stands for no choice yet; OnGotCampaigns replaces it before anything is drawn.
int CampaignManager::curMap = -1;
std::string CampaignManager::curPlayer;

namespace {

// Ties a map's type, as its data names it, to a heading, to the scene object that carries its
// markers and to the place where the camera comes to rest. The object is a pointer to member, so
// that one constant table can serve the references of a living CampaignManager.
struct Region {
    const char *type, *title;
    Ref<SceneObject> CampaignManager::*object;
    glm::vec3 camera;
};
const Region REGIONS[] = {
    {"forest", "ELLOS", &CampaignManager::forestMap, {-42.8f, 8.8f, 28}},
    {"desert", "GADERI", &CampaignManager::desertMap, {0, 9, 20.8f}},
    {"ice", "LYTH", &CampaignManager::iceMap, {-24.4f, 8.25f, 4}},
    {"lava", "BROTHER'S ISLE", &CampaignManager::lavaMap, {-46.6f, 9, 13}},
    {"dark", "THE WILDS", &CampaignManager::darkMap, {-11.5f, 8.6f, 31.5f}},
    {"mountain", "VOZIT", &CampaignManager::mountainMap, {-46.7f, 8, 7.15f}},
    {"city", "LAYAR", &CampaignManager::cityMap, {-24.8f, 8, 12.9f}},
};
// DisplayMap also falls back on this as the flight's target when the current map has no data, and
// FlyTo recognises the first flight by it.
constexpr glm::vec3 START{-25, 30, 30};  // the camera's, high over the world
// Indexed by the chest's number from 0, in the same order as the screen's lists of chests.
constexpr std::string CampaignMapInfo::*CHESTS[] = {&CampaignMapInfo::chest10, &CampaignMapInfo::chest20,
                                                    &CampaignMapInfo::chest30};
constexpr Color UNWON{0.1f, 0.12f, 0.16f, 0.85f};
constexpr float SECONDS_TO_START_MARKER = 4, MARGIN = 8;

// A type without an entry is logged and drawn on the first region, so callers get a usable region
// in either case.
const Region& RegionOf(const CampaignMapInfo& map) {
    const auto found = std::ranges::find(REGIONS, map.type, &Region::type);
    if (found != std::end(REGIONS)) return *found;
    Log::Error("Unknown map type: {}", map.type);
    return REGIONS[0];
}

// A child that is not there is passed over, so a marker may lack some of its parts.
void Switch(SceneObject& parent, const std::string& child, bool isOn) {
    if (SceneObject* object = parent.Child(child)) object->SetActive(isOn);
}

}  // namespace

void CampaignManager::OnStart() {
    Presence::SetStatus("Preparing for battle", "Campaigns");
    WireMarkers();
    GameManager::CheckDailyRewards();
    // The answer may come when the screen is already gone, so the callback tests its reference
    // before it uses it.
    GameManager::GetCampaigns([self = Ref(this)] {
        if (self) self->OnGotCampaigns();
    });
    Localization::Changed().Add(Ref(this), [this] {
        CloseTopmost();  // what is open was written before
        GameManager::RenewCampaigns();
    });
    AudioManager::Instance().PlayMenuSongs(false);
    GameManager::CheckRewards();
    Utility::FreeMemory();
    HeaderMenu::Instance().HideHeader();
    // Both callbacks report whether they had something to act on: closing returns false when
    // nothing was open, confirming returns true only if the details were open and their battle was
    // started.
    HeaderMenu::Instance().closeTopmost = [this] { return CloseTopmost(); };
    HeaderMenu::Instance().confirmTopmost = [this] {
        const bool isOpen = missionDetails->Owner().ActiveSelf();
        if (isOpen) OnDetailsBattle();
        return isOpen;
    };
}

// Closes one thing at a time, the mission's details before a chest's tooltip.
bool CampaignManager::CloseTopmost() {
    if (missionDetails->Owner().ActiveSelf())
        OnDetailsCancel();
    else if (shownChest >= 0)
        HideChestTooltip();
    else
        return false;
    return true;
}

// Connects the markers of all regions once, shown or not. The handlers carry just the mission's
// number; the map is taken from curMap at the moment of the click. The subscriptions are kept in
// clicks, and a marker without a button is skipped.
void CampaignManager::WireMarkers() {
    const auto wire = [&](SceneObject& region, const std::string& name, auto action) {
        SceneObject* object = region.Child("Canvas/Panel/Map/Missions/" + name);
        if (Button* button = object ? object->Get<Button>() : nullptr) clicks.push_back(button->clicked.Add(action));
    };
    for (const Region& region : REGIONS) {
        SceneObject& object = *(this->*region.object);
        for (int mission = 1; mission <= CampaignRules::MISSIONS; ++mission)
            wire(object, fmt::format("Mission {}/Button", mission), [this, mission] { OnMissionClick(mission); });
        // The start marker is a second way into mission 1.
        wire(object, "Start", [this] { OnMissionClick(1); });
        wire(object, "Chest", [this] { OnButtonDaily(); });
    }
}

void CampaignManager::OnFrame(float seconds) {
    // Daily chests follow the session's flag each frame, so they vanish without a redraw once the
    // reward is no longer available.
    for (const auto& chest : dailyChests) chest->SetActive(GameManager::campaign.playerDailyRewardAvailable);
    // The countdown runs only while a marker waits. Forgetting the marker afterwards makes this
    // happen once for each DisplayMap that set it.
    if (startMarker && (startCountdown -= seconds) <= 0) {
        startMarker->SetActive(true);
        startMarker = nullptr;
    }
}

void CampaignManager::OnGotCampaigns() {
    curHero = CardIds::GetNormalizedHero(GameManager::GetPlayerDeck(), false);
    // The exchange stores the present player and yields the former one; if they differ, the
    // remembered map belonged to somebody else and is dropped.
    if (std::exchange(curPlayer, GameManager::player.playerId) != GameManager::player.playerId) curMap = -1;
    // With nothing remembered, the furthest playable map is shown: map 2 if it is open and has
    // data, otherwise map 1.
    if (curMap == -1) curMap = CampaignRules::IsMapOpen(2) && GameManager::GetCampaignMap(2) ? 2 : 1;
    DisplayMap(curMap);
    GameManager::GetAnnouncements();
    HeaderMenu::Instance().ShowHelp(HeaderMenu::HelpID::world);
}

void CampaignManager::OnButtonMap(int map) {
    GameManager::PressedGUIButton();
    DisplayMap(map);
}

// Draws all maps that have data, not just the current one, but takes the heading, the start marker
// and the camera's target from the current one. What the previous drawing left behind is cleared
// first, because DrawMissions adds to dailyChests and OnFrame would still show an old startMarker.
void CampaignManager::DisplayMap(int map) {
    curMap = map;
    HideChestTooltip();
    startMarker = nullptr;
    dailyChests.clear();
    for (const Region& region : REGIONS) (this->*region.object)->SetActive(false);

    glm::vec3 target = START;
    const auto draw = [&](int number) {
        const CampaignMapInfo* info = GameManager::GetCampaignMap(number);
        if (!info) return;
        const Region& region = RegionOf(*info);
        SceneObject& object = *(this->*region.object);
        object.SetActive(true);
        DrawMissions(number, object);
        if (number != curMap) return;
        mapName->text = region.title;
        target = region.camera;
        // The start marker is hidden at first. Only a player without a star on map 1 gets it, when
        // OnFrame has counted down the four seconds set here.
        if (SceneObject* start = object.Child("Canvas/Panel/Map/Missions/Start")) {
            start->SetActive(false);
            if (map == 1 && CampaignRules::StarsOfMap(map) == 0) startMarker = start;
            startCountdown = SECONDS_TO_START_MARKER;
        }
    };
    // The current one last: two maps may lie in one region.
    for (int number = 1; number <= CampaignRules::MAPS; ++number)
        if (number != curMap) draw(number);
    draw(curMap);

    // Left needs a map below and right exists only on map 1, which keeps OnButtonLeft and
    // OnButtonRight within maps 1 and 2.
    buttonLeft->SetActive(curMap > 1);
    buttonRight->SetActive(curMap == 1 && GameManager::GetCampaignMap(2) && CampaignRules::IsMapOpen(2));
    const int stars = CampaignRules::StarsOfMap(curMap);
    progressStars->text = fmt::format("{}/{}", stars, CampaignRules::STARS_OF_MAP);
    // Each chest has a closed and an open picture, of which one is shown. The chests need 10, 20
    // and 30 stars, so with 14 stars the first is open and the other two are closed.
    for (size_t chest = 0; chest < chests.size(); ++chest) {
        const int needed = CampaignRules::StarsForChest(int(chest));
        neededStars.at(chest)->text = std::to_string(needed);
        chests[chest]->SetActive(stars < needed);
        chestsOpen.at(chest)->SetActive(stars >= needed);
    }
    FlyTo(target);
}

// Progress is negative for a closed mission, otherwise the number of stars won. With progress 1 a
// marker has its bright dot, button and number, star 1 lit and stars 2 and 3 unlit; with 3 it
// carries a flag instead of the number; a closed one shows no stars, lit or unlit.
void CampaignManager::DrawMissions(int map, SceneObject& region) {
    SceneObject* missions = region.Child("Canvas/Panel/Map/Missions");
    if (!missions) return;
    for (int mission = 1; mission <= CampaignRules::MISSIONS; ++mission) {
        SceneObject* marker = missions->Child(fmt::format("Mission {}", mission));
        if (!marker) continue;
        const int progress = GameManager::GetProgressForMission(map, mission);
        const SpritePtr& flag = CampaignRules::IsHuman(curHero) ? mapFlagHuman : mapFlagShadow;
        marker->Get<Image>()->sprite = progress < 0 ? mapDotOff : progress == CampaignRules::STARS ? flag : mapDotOn;
        // Without its data a mission cannot be played.
        Switch(*marker, "Button", progress >= 0 && GameManager::GetCampaignMission(map, mission, 1));
        Switch(*marker, "Number", progress < CampaignRules::STARS);
        for (int star = 1; star <= CampaignRules::STARS; ++star) {
            Switch(*marker, fmt::format("star {} off", star), progress >= 0 && progress < star);
            Switch(*marker, fmt::format("star {} on", star), progress >= star);
        }
    }
    DrawWay(*missions, map);
    SceneObject* chest = missions->Child("Chest");
    // The chest is only collected here; OnFrame decides whether it is visible.
    if (chest && CampaignRules::StarsOfMap(map) > 0) dailyChests.emplace_back(chest);
}

// Steps from mission to mission, bright as far as the player has come.
void CampaignManager::DrawWay(SceneObject& missions, int map) {
    SceneObject* way = missions.Child("Way");
    const SceneObject* step = missions.Child("Step");
    if (!way || !step) return;
    // The way is laid anew with each drawing. The step that serves as the pattern is a sibling of
    // the way, so clearing does not remove it.
    Utility::DestroyAllChildren(*way);
    constexpr float DISTANCE = 22, AROUND_MARKERS = 44;
    for (int mission = 1; mission < CampaignRules::MISSIONS; ++mission) {
        const SceneObject *from = missions.Child(fmt::format("Mission {}", mission)),
                          *to = missions.Child(fmt::format("Mission {}", mission + 1));
        if (!from || !to) continue;
        const glm::vec2 start = from->rect->AnchoredPosition(), whole = to->rect->AnchoredPosition() - start;
        const float length = glm::length(whole);
        const bool isOpen = GameManager::GetProgressForMission(map, mission + 1) >= 0;
        // Between markers 200 apart, 200 - 88 = 112 remain, which gives 5 intervals and so 6
        // steps, 22.4 apart, from 44 to 156. At least one interval is kept, or markers close
        // together would lead to a division by zero below.
        const int steps = std::max(1, int((length - 2 * AROUND_MARKERS) / DISTANCE));
        for (int i = 0; i <= steps; ++i) {
            const float at = AROUND_MARKERS + (length - 2 * AROUND_MARKERS) * float(i) / float(steps);
            SceneObject* made = Instantiate(*step, way);
            made->rect->SetAnchoredPosition(start + whole * (at / length));
            if (!isOpen) made->Get<Image>()->color.a *= 0.4f;
        }
    }
}

// Flies in an arc. From START one point halfway at height 20 leads down to the target; between
// regions two points at height 12 lift the camera on its way. From the desert at x 0 to the ice at
// x -24.4 they lie at about x -8.1 and -16.3.
void CampaignManager::FlyTo(const glm::vec3& target) {
    SceneObject* object = &camera->Owner();
    const glm::vec3 from = object->transform.Position();
    const auto above = [&](float part, float height) {
        const glm::vec3 point = glm::mix(from, target, part);
        return glm::vec3(point.x, height, point.z);
    };
    const bool isHigh = glm::distance(from, START) < 1;
    std::vector<glm::vec3> path =
        isHigh ? std::vector{above(0.5f, 20), target} : std::vector{above(1 / 3.f, 12), above(2 / 3.f, 12), target};
    // A flight still under way is ended first, so that two do not pull at the camera; the new one
    // begins where the camera is now.
    sTween::stop(object);
    sTween::moveToBezierWorld(
        object,
        {.time = 3, .transition = EasingType::easeInOutSine, .beziers = std::move(path), .orientToPath = false});
    if (sky) sky->transform.SetPosition({target.x, 0, target.z});
}

// --- a mission's details ---

void CampaignManager::OnMissionClick(int mission) {
    // The details open with the next star to win: progress 0 asks for star 1, progress 1 for star
    // 2, and a mission with all three for star 3 again.
    const int progress = GameManager::GetProgressForMission(curMap, mission);
    const CampaignMissionInfo* info =
        GameManager::GetCampaignMission(curMap, mission, CampaignRules::NextStar(progress));
    // NextStar makes 0 of a closed mission's -1, so progress is tested as well as the data.
    if (progress < 0 || !info) return;
    GameManager::PressedGUIButton();
    HideChestTooltip();
    SetMissionDetails(*info);
    missionDetails->MoveIn();
    fade->MoveIn();
}

void CampaignManager::SetMissionDetails(const CampaignMissionInfo& mission) {
    // A copy, so the panel and the battle do not depend on the session's list staying as it is.
    currentCampaignMission = mission;
    missionName->text = mission.name;
    missionObjective->text = CampaignRules::Objective(mission);
    const auto portrait = [](const std::vector<int>& deck) {
        return GameManager::GetHeroImage(deck.empty() ? 0 : deck.front());
    };
    missionHero1->sprite = portrait(GameManager::GetPlayerDeck());
    // The enemy's deck goes through the session, and the portrait is taken from what the session
    // then holds; the first card of a deck stands for its hero.
    GameManager::SetEnemyDeck(mission.deck);
    missionHero2->sprite = portrait(GameManager::GetEnemyDeck());
    // Offline an empty reward is read, so both amounts show as 0.
    const auto reward = CampaignRules::ReadReward(GameManager::session.isOffline ? "" : mission.reward);
    missionGold->text = std::to_string(reward.gold);
    missionExp->text = Loc::T("CAMPAIGN_EXPERIENCE", reward.experience);

    const int progress = GameManager::GetProgressForMission(curMap, mission.mission);
    // With one star won and star 2 on display, the first difficulty shines, the second is
    // highlighted though still dark, and the third cannot be pressed, as it needs two stars.
    for (int i = 0; i < CampaignRules::STARS; ++i) {
        const bool isShown = mission.star == i + 1;
        missionOnBg.at(size_t(i))->SetActive(isShown);
        for (const SceneObject* star : missionStars.at(size_t(i))->Children())
            star->Get<Image>()->color = progress > i ? Color{} : UNWON;
        missionDiffButtons.at(size_t(i))->interactable = isShown || CampaignRules::IsOffered(i + 1, progress);
    }
}

void CampaignManager::OnDetailsDiffButton(int difficulty) {
    const int mission = currentCampaignMission.mission, star = difficulty + 1;
    GameManager::PressedGUIButton();
    // Difficulty counts from 0 and stars from 1. The button for the star on display can be pressed
    // even before it is won, so the rule is asked again here.
    if (!CampaignRules::IsOffered(star, GameManager::GetProgressForMission(curMap, mission))) return;
    if (const CampaignMissionInfo* info = GameManager::GetCampaignMission(curMap, mission, star))
        SetMissionDetails(*info);
}

void CampaignManager::OnDetailsCancel() {
    GameManager::PressedGUIButton();
    missionDetails->MoveOut();
    fade->MoveOut();
}

void CampaignManager::OnDetailsBattle() {
    GameManager::PressedGUIButton();
    AudioManager::PlaySound("ominous", 1, 1, 0.1f);
    const CampaignMissionInfo& mission = currentCampaignMission;
    // The match must be set up before a scene is loaded, whichever of the two it is, since the
    // mission reaches it through the session.
    CampaignRules::Begin(mission);
    Log::Info("Mission {} of map {} at {} stars", mission.mission, mission.map, mission.star);
    const CampaignMapInfo* map = GameManager::GetCampaignMap(curMap);
    const std::string seen = fmt::format("campaign_prologue{}{}", curHero, curMap);
    const bool isFirst = mission.mission == 1 && mission.star == 1;
    // The prologue comes only before mission 1 at star 1, if the map has one and this hero has not
    // been told it on this map: hero 3 on map 1 has the key "campaign_prologue31".
    if (!isFirst || !map || map->prologue.empty() || GamePrefs::HasKey(seen)) return GameManager::LoadScene("Gameplay");
    // The dialogue's component does not exist until its scene is loaded, so its text goes into
    // static members beforehand. The key is only handed over here, not set.
    CampaignDialogue::text = map->prologue;
    CampaignDialogue::backgroundName = map->bg;
    CampaignDialogue::seenKey = seen;
    GameManager::LoadScene("campaign_dialogue");
}

// --- chests ---

void CampaignManager::OnButtonChest(int chest) {
    GameManager::PressedGUIButton();
    // Must be read before hiding, which sets shownChest to -1. A second click on the same chest
    // thus just closes the tooltip.
    const bool isOther = shownChest != chest;
    HideChestTooltip();
    if (isOther) ShowChestTooltip(chest);
}

void CampaignManager::ShowChestTooltip(int chest) {
    shownChest = chest;
    const CampaignMapInfo* map = GameManager::GetCampaignMap(curMap);
    // Keeps what stands before the first "sv": "50sv" is shown as "50".
    chestVessarite->text = map ? Split(map->*CHESTS[chest], "sv").front() : "";
    chestRarity->text = CampaignRules::ChestRewardRarity(chest);
    chestClass->text = CampaignRules::GetChestFactionClassName(curHero);
    chestClass->Owner().SetActive(!chestClass->text.empty());
    chestTooltip->SetActive(true);
    // Above its chest, and within the screen.
    const glm::vec3 place = chests.at(size_t(chest))->Parent()->transform.Position();
    chestTooltip->transform.SetPosition({place.x, chestTooltip->transform.Position().y, place.z});
    // How far the tooltip may move from the middle: 300 wide in a parent of 1000, it gets (1000 -
    // 300) / 2 - 8 = 342 to either side.
    const float reach = (chestTooltip->rect->ParentRect()->Width() - chestTooltip->rect->Width()) / 2 - MARGIN;
    glm::vec2 anchored = chestTooltip->rect->AnchoredPosition();
    // A tooltip wider than its parent makes reach negative. The upper bound is then raised to the
    // lower one, because std::clamp is undefined when its bounds are crossed.
    anchored.x = std::clamp(anchored.x, -reach, std::max(reach, -reach));
    chestTooltip->rect->SetAnchoredPosition(anchored);
}

void CampaignManager::HideChestTooltip() {
    // The number is reset along with the object, since CloseTopmost goes by the number.
    shownChest = -1;
    chestTooltip->SetActive(false);
}

void CampaignManager::OnButtonDaily() {
    // The same flag that shows the chests in OnFrame; it may have changed since the last frame.
    if (!GameManager::campaign.playerDailyRewardAvailable) return;
    GameManager::PressedGUIButton();
    GameManager::OpenDailyReward();
    GameManager::LoadScene("DailyReward");
}

// The names here are what the scene file can fill in and call. Only sky may be left out, and FlyTo
// tests for it. OnMissionClick and OnButtonDaily are absent because WireMarkers connects them in
// code.
void CampaignManager::Describe(Type<CampaignManager>& type) {
    FIELD(camera).Required();
    FIELD(forestMap).Required();
    FIELD(desertMap).Required();
    FIELD(iceMap).Required();
    FIELD(lavaMap).Required();
    FIELD(darkMap).Required();
    FIELD(mountainMap).Required();
    FIELD(cityMap).Required();
    FIELD(sky);
    FIELD(mapName).Required();
    FIELD(progressStars).Required();
    FIELD(chests).Required();
    FIELD(chestsOpen).Required();
    FIELD(neededStars).Required();
    FIELD(buttonLeft).Required();
    FIELD(buttonRight).Required();
    FIELD(mapDotOff).Required();
    FIELD(mapDotOn).Required();
    FIELD(mapFlagHuman).Required();
    FIELD(mapFlagShadow).Required();
    FIELD(missionDetails).Required();
    FIELD(fade).Required();
    FIELD(missionName).Required();
    FIELD(missionObjective).Required();
    FIELD(missionGold).Required();
    FIELD(missionExp).Required();
    FIELD(missionHero1).Required();
    FIELD(missionHero2).Required();
    FIELD(missionOnBg).Required();
    FIELD(missionStars).Required();
    FIELD(missionDiffButtons).Required();
    FIELD(chestTooltip).Required();
    FIELD(chestVessarite).Required();
    FIELD(chestRarity).Required();
    FIELD(chestClass).Required();
    CALL(OnDetailsDiffButton);
    CALL(OnDetailsBattle);
    CALL(OnDetailsCancel);
    CALL(OnButtonChest);
    CALL(OnButtonLeft);
    CALL(OnButtonRight);
    CALL(HideChestTooltip);
}
