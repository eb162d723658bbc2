/*
 * Fills the map with quests and leads from a place on it to the battle. RefreshWorld gets the
 * quests, from the server or from the last visit, and hands them to Show; until then world is
 * empty and clicks on places do nothing. A click on a quest sets up the match and opens the
 * details, and accepting them loads the battle. showInfo blocks the places while the details are
 * open, isLoading blocks all buttons once a scene has been asked for.
 */
#include "modes/WorldMap.h"

#include <fmt/format.h>

#include "cardmodel/OrvantaCard.h"
#include "core/AudioManager.h"
#include "core/SceneUtility.h"
#include "core/base/CoroutineManager.h"
#include "engine/base/Log.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Campaign.h"
#include "session/Content.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Match.h"
#include "session/Names.h"
#include "session/Requests.h"
#include "session/Session.h"

using namespace engine;

void WorldMap::OnStart() {
    GameManager::screenManagerObject = &Owner();
    AudioManager::Instance().PlayMenuSongs(false);
    Utility::FreeMemory();
    GameManager::GetTips();
    GameManager::CheckDailyRewards();
    GameManager::GetAnnouncements();
    CoroutineManager::Start(RefreshWorld(), Ref(this));
    HeaderMenu::Instance().HideHeader();
    // Tells the caller whether there was a panel to close. The state is read first, because
    // OnButtonDetailsCancel clears showInfo.
    HeaderMenu::Instance().closeTopmost = [this] {
        const bool wasOpen = showInfo;
        if (wasOpen) OnButtonDetailsCancel();
        return wasOpen;
    };
    HeaderMenu::Instance().ShowHelp(HeaderMenu::HelpID::world);
}

Routine WorldMap::RefreshWorld() {
    if (GameManager::session.isOffline) {
        Show(WorldQuests::Remembered());
        co_return;
    }
    const auto result = std::make_shared<NetworkingResult>();
    co_yield GameManager::DoPost("world.php", FormText("id=world"), true, result);
    const Reply reply(*result);
    if (reply.IsOK()) {
        Show(WorldQuests::Read(reply.Text()));
    } else if (!reply.IsRefused()) {
        Log::Error("World error: {}", reply.Message());
        HeaderMenu::Instance().ShowMessageOK(reply.Message());
    }
}

void WorldMap::Show(WorldQuests found) {
    world = std::move(found);
    for (int location = 0; location < int(locAvatars.size()); ++location) {
        Image& avatar = *locAvatars[size_t(location)];
        const WorldQuests::Quest* quest = world->At(location);
        // The chest's place never holds a quest, so it gets the reward picture here and is hidden
        // with the unused places; OnFrame then shows it when the reward is available.
        avatar.sprite = quest ? GameManager::GetHeroImage(quest->hero) : reward;
        avatar.Owner().Parent()->SetActive(quest != nullptr);
    }
}

// Whether the chest is there may be known later than the quests.
void WorldMap::OnFrame(float) {
    if (world)
        locAvatars.at(size_t(world->specialLoc))
            ->Owner()
            .Parent()
            ->SetActive(GameManager::campaign.playerDailyRewardAvailable);
}

void WorldMap::OnButtonLocation(int location) {
    if (showInfo || isLoading || !world) return;
    GameManager::PressedGUIButton();
    if (location == world->specialLoc) {
        if (!GameManager::campaign.playerDailyRewardAvailable) return;
        isLoading = true;
        GameManager::OpenDailyReward();
        return GameManager::LoadScene("DailyReward");
    }
    const WorldQuests::Quest* quest = world->At(location);
    if (!quest) return;
    // The reset comes before qid and the deck, as both belong to the coming battle.
    GameManager::ResetBattleVariables();
    GameManager::match.qid = quest->id;
    GameManager::SetEnemyDeck(quest->deck);
    const std::vector<int> deck = GameManager::GetEnemyDeck();
    // The opponent is named after the first card of his deck; the quest's hero serves only when
    // the deck comes out empty.
    const std::string opponent = OrvantaCard::GetCardName(deck.empty() ? quest->hero : deck.front());
    textDetailsTitle->text = quest->title;
    // Remembered quests carry no gold or experience, so offline the bounty is left out.
    textDetailsInfo->text = GameManager::session.isOffline
                                ? fmt::format("Opponent: {}\nExperience: 0 (offline)\n\n{}", opponent, quest->text)
                                : fmt::format("Opponent: {}\nBounty: {}g\nExperience: {}\n\n{}", opponent, quest->gold,
                                              quest->experience, quest->text);
    showInfo = true;
    panelDetails->MoveIn();
}

// Quest and deck were already set by OnButtonLocation, so only the scene is left to load.
void WorldMap::OnButtonDetailsAccept() {
    if (isLoading) return;
    GameManager::PressedGUIButton();
    GameManager::LoadScene("Gameplay");
    panelDetails->MoveOut();
    showInfo = false;
    isLoading = true;
}

// The match keeps the values of the declined quest; the next click on a quest resets them.
void WorldMap::OnButtonDetailsCancel() {
    if (isLoading) return;
    GameManager::PressedGUIButton();
    panelDetails->MoveOut();
    showInfo = false;
}

void WorldMap::Describe(Type<WorldMap>& type) {
    FIELD(locAvatars).Required();
    FIELD(reward).Required();
    FIELD(panelDetails).Required();
    FIELD(textDetailsTitle).Required();
    FIELD(textDetailsInfo).Required();
    CALL(OnButtonLocation);
    CALL(OnButtonDetailsAccept);
    CALL(OnButtonDetailsCancel);
}
