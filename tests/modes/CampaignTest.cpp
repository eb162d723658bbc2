/*
 * Takes a visitor through the campaign and the world map against a home server, and checks the
 * mission rules beneath them on their own. The long cases go from the map through the dialogue
 * into the match, force a victory there, and look for the reward on return. The cases in the
 * middle need no screen: they feed texts to CampaignRules and MissionSetup and compare what
 * arrives in the match or the model. Several of these settings are global, so the order of
 * setting, loading and restoring matters.
 */
#include <fmt/format.h>

#include "Visitor.h"
#include "core/base/BuildConfig.h"
#include "engine/ui/Graphic.h"
#include "match/GameModel.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/MissionSetup.h"
#include "modes/CampaignRules.h"
#include "modes/WorldQuests.h"
#include "session/Match.h"
#include "session/Player.h"

using namespace engine;
using GameManager::match;

TEST_CASE("A won mission brings its star and opens the next one") {
    Home home;
    Visitor visitor(home);
    GameManager::LoadScene("Campaign");
    REQUIRE(visitor.Reaches("Campaign"));
    visitor.Wait(5);
    CHECK(visitor.TextOf("Title") == "ELLOS");
    visitor.Show("campaign");
    CHECK_FALSE(visitor.IsShown("Forest/Canvas/Panel/Map/Missions/Mission 2/Button"));

    visitor.Click("Forest/Canvas/Panel/Map/Missions/Mission 1/Button");
    visitor.Wait(0.5);
    visitor.Show("details");
    visitor.Click("Battle");
    REQUIRE(visitor.Reaches("campaign_dialogue"));
    visitor.Wait(4);
    visitor.Show("prologue");
    visitor.Click("Left Speaker/Buttons/Skip");
    REQUIRE(visitor.Reaches("Gameplay"));
    // The scene counts as reached before the opponent's hero has been made, so reading his health
    // at once could find no card.
    REQUIRE(visitor.Until([] { return bool(GameModel::GetHero(OwnerSideEnum::Enemy)); }));
    CHECK(GameModel::GetHero(OwnerSideEnum::Enemy)->CurHealth == 10);  // as the mission wants it
    visitor.Wait(4);
    visitor.Show("match");
    // Jumps to the result; the mission is not played out.
    GameModel::GameStateActivate(GameState::victory);
    REQUIRE(visitor.Until([] {
        match.missionPost.clear();  // the last words come anew in each language that was shown
        return Gameplay::Instance()->loadingScene;
    }));
    // Leaving waits for the server's answer, since the star is looked for on the map straight
    // afterwards.
    REQUIRE(visitor.Until([] { return !GameManager::isServerProcessing; }));
    visitor.Show("victory");
    visitor.Click("Play Again");
    REQUIRE(visitor.Reaches("Campaign"));
    visitor.Wait(5);
    visitor.Show("afterwards");
    CHECK(visitor.TextOf("Title/Stars") == "1/30");
    visitor.Click("Forest/Canvas/Panel/Map/Missions/Mission 2/Button");
    visitor.Key(Key::Escape);

    // The prologue is told once.
    visitor.Wait(0.5);
    visitor.Click("Forest/Canvas/Panel/Map/Missions/Mission 1/Button");
    visitor.Click("Levels/Easy");
    visitor.Click("Battle");
    // This time the way leads from the details straight into the match, with no dialogue to skip.
    CHECK(visitor.Reaches("Gameplay"));
}

TEST_CASE("A mission hands its words, its condition and its set-up to the match") {
    struct Case {
        const char *mid, *opponent, *player;
    };
    // The semicolon parts the opponent's words from the player's, and blanks around them are
    // dropped: "Ouch!; Hold on. " gives "Ouch!" and "Hold on.". If the first half is empty, the
    // opponent speaks the second, so ";Hold on." leaves the player without words.
    for (const Case& one : {Case{"Ouch!", "Ouch!", ""}, Case{"Ouch!; Hold on. ", "Ouch!", "Hold on."},
                            Case{";Hold on.", "Hold on.", ""}, Case{"", "", ""}}) {
        CampaignRules::Begin({.id = 7, .deck = "boris", .mid = one.mid, .setup = "40", .condition = "turns:9"});
        CHECK(match.missionMidOpponent == one.opponent);
        CHECK(match.missionMidPlayer == one.player);
        CHECK(match.conditionTurns == 9);
    }
    // The letters after a number say what it is: 25g is gold and 60xp experience. A part of
    // another kind, such as "1 hat", doesn't disturb its neighbours.
    const CampaignRules::Reward reward = CampaignRules::ReadReward("25g,1 hat,60xp");
    CHECK(reward.gold == 25);
    CHECK(reward.experience == 60);
}

TEST_CASE("A mission's opponent without a hero sends the first card of his deck, and cards by name stand in play") {
    RegisterGameLayers();
    // Cards are created from number and name below, so their data has to be ready first.
    CoroutineManager::WaitFor(OrvantaCard::CacheUsableByData());
    GameModel model;
    // While this scope lives, the static calls of GameModel work on the model above instead of on
    // that of a running match.
    const GameModel::Scope scope(model);
    GameModel::SetHero(OrvantaCard::Create(1, OwnerSideEnum::Player));
    GameModel::AddDeck(OrvantaCard::Create(49, OwnerSideEnum::Enemy));
    // The fields are the opponent's health, his cards and the player's cards. The unknown name and
    // the 0 yield nothing, which leaves cards 49 and 50 for the opponent and 49 for the player,
    // three in all.
    const MissionSetup mission = MissionSetup::Read("60;49, " + OrvantaCard::GetCardName(50) + ",no such card;0,49");
    mission.PrepareOpponent();
    const Card hero = GameModel::GetHero(OwnerSideEnum::Enemy);
    REQUIRE(hero);
    CHECK(hero->CardNumber == 49);
    CHECK(hero->CurHealth == 60);
    // The deck held one card, and it became the hero, so it must not be drawn as well.
    CHECK(GameModel::Deck(OwnerSideEnum::Enemy).Count() == 0);
    int made = 0;
    mission.PutIntoPlay([&](Card) { ++made; });
    CHECK(made == 3);
    CHECK(GameModel::Allies(OwnerSideEnum::Enemy).Count() == 2);
    CHECK(GameModel::Allies(OwnerSideEnum::Player).Count() == 1);
}

TEST_CASE("Without campaigns the map offers quests, each of which pays once a day") {
    Home home;
    // Has to be switched before the map loads, and is switched back at the end because later cases
    // share it.
    BuildConfig::enableCampaigns = false;
    Visitor visitor(home);
    GameManager::LoadScene("WorldMap");
    REQUIRE(visitor.Reaches("WorldMap"));
    const auto shown = [&] {
        int count = 0;
        // A location that is shown counts as 1, a hidden one as 0.
        for (int i = 0; i < WorldQuests::LOCATIONS; ++i) count += visitor.IsShown(fmt::format("Location {}", i));
        return count;
    };
    REQUIRE(visitor.Until([&] { return shown() == 8; }));  // the daily chest among them
    visitor.Wait(1);
    visitor.Show("worldmap");
    // Looks for a location that opens the details of a battle. The chest is recognised by its
    // texture and passed over, as it is no quest.
    for (int i = 0; i < WorldQuests::LOCATIONS && !visitor.IsShown("Details"); ++i) {
        if (visitor.Get<Image>(fmt::format("Location {}/Avatar", i)).sprite->texture ==
            Sprite::Load("GUI/pictures/chest")->texture)
            continue;
        visitor.Click(fmt::format("Location {}", i));
        visitor.Wait(0.5);
    }
    visitor.Show("worldmap-details");
    visitor.Click("Details/Battle");
    REQUIRE(visitor.Reaches("Gameplay"));
    REQUIRE(visitor.Until([] { return bool(GameModel::GetHero(OwnerSideEnum::Enemy)); }));
    visitor.Wait(3);
    // Noted before the victory, so that the rise can come only from what follows.
    const int gold = GameManager::player.playerMoney;
    GameModel::GameStateActivate(GameState::victory);
    REQUIRE(visitor.Until([] { return Gameplay::Instance()->loadingScene; }));
    REQUIRE(visitor.Until([&] { return GameManager::player.playerMoney > gold && !GameManager::isServerProcessing; }));
    visitor.Click("Play Again");
    CHECK(visitor.Reaches("WorldMap"));
    BuildConfig::enableCampaigns = true;
}

TEST_CASE("Without the server, other modes lead back to the campaign, which is played as it was last seen") {
    Home home;
    Visitor visitor(home);
    GameManager::LoadScene("Campaign");
    REQUIRE(visitor.Reaches("Campaign"));
    // The campaign's data must have been stored while the server still answers, for the rest of
    // the case lives on it.
    REQUIRE(visitor.Until([] { return GamePrefs::HasKey("offline_campaign"); }));
    GameManager::LogOut();
    GameManager::session.isOffline = true;
    home.End();
    GameManager::LoadScene("Lobby");
    REQUIRE(visitor.Reaches("Lobby"));
    visitor.Wait(1);
    // The lobby can't work here; its dialog offers the way back to the campaign.
    visitor.Click("Dialog/Panel/Choices/First");
    REQUIRE(visitor.Reaches("Campaign"));
    visitor.Wait(4);
    visitor.Click("Forest/Canvas/Panel/Map/Missions/Mission 1/Button");
    visitor.Wait(0.6);
    visitor.Click("Battle");
    REQUIRE(visitor.Reaches("campaign_dialogue"));
    visitor.Wait(0.5);
    visitor.Click("Skip");
    CHECK(visitor.Reaches("Gameplay"));
}
