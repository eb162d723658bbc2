/*
 * Takes the player from a pressed button to another scene or a web page. SceneButton settles its
 * target when created, checks on enabling whether it can be reached, and on a press asks
 * HeaderMenu to leave before anything is loaded. Its static methods choose the way back from the
 * last scene's name.
 */
#include "shell/SceneButton.h"

#include "core/base/BuildConfig.h"
#include "engine/net/OpenUrl.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Session.h"

using namespace engine;

static bool IsBuildingMeltdown() {
    return GameManager::decks.deckBuilderType == GameManager::DeckBuilderTypeEnum::meltdown;
}

std::string SceneButton::HomeScene() { return BuildConfig::enableCampaigns ? "Campaign" : "WorldMap"; }

void SceneButton::GoBack() {
    const std::string &last = GameManager::scenes.lastSceneName, home = HomeScene();
    // After building for meltdown, "DeckBuilderV2" does not count as a place to return to: the
    // player goes home, or to "MainMenu" if home does not exist.
    const bool cameFromCards = (last == "DeckBuilderV2" && !IsBuildingMeltdown()) || last == "Merchant";
    GameManager::GoBack(cameFromCards ? last : Scenes::Exists(home) ? home : "MainMenu");
}

void SceneButton::GoToLastMenu() {
    const std::string& last = GameManager::scenes.lastSceneName;
    GameManager::LoadScene(Scenes::Exists(last) ? last : "MainMenu");
}

void SceneButton::OnCreated() {
    // Without campaigns this becomes "WorldMap", so that OnEnabled and Go test the scene that will
    // really be loaded.
    if (scene == "Campaign") scene = HomeScene();
    clicked = Get<Button>()->clicked.Add([this] { Go(); });
}

void SceneButton::OnEnabled() {
    Get<Button>()->interactable = Scenes::Exists(scene) && !(needsServer && GameManager::session.isOffline);
}

void SceneButton::Go() const {
    GameManager::PressedGUIButton();
    const bool isDecks = scene == "DeckBuilderV2";
    // While a meltdown deck is built the same scene is active, yet the press must still load the
    // saved decks.
    if (Scenes::ActiveName() == scene && !(isDecks && IsBuildingMeltdown()))
        return Header::ClosePanels();  // it is here
    // The scene is captured by value, so the step does not depend on this button still being
    // there.
    HeaderMenu::Instance().Leave([scene = scene, isDecks] {
        if (isDecks)
            GameManager::LoadDeck();
        else
            GameManager::LoadScene(scene);
    });
}

void SceneButton::Describe(Type<SceneButton>& type) {
    FIELD(scene).Required();
    FIELD(needsServer);
}

void LinkButton::OnCreated() {
    const auto found = BuildConfig::links.find(link);
    Owner().SetActive(found != BuildConfig::links.end());
    clicked = Get<Button>()->clicked.Add([this] {
        GameManager::PressedGUIButton();
        OpenUrl(BuildConfig::links[link]);
    });
}

void LinkButton::Describe(Type<LinkButton>& type) { FIELD(link).Required(); }
