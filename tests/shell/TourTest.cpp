#include "../modes/Visitor.h"
#include "core/ui/MessageDialog.h"
#include "engine/App.h"
#include "engine/base/Localization.h"
#include "engine/scene/World.h"
#include "matchscreen/EndGame.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/MatchHud.h"
#include "session/Campaign.h"
#include "session/HeaderMenu.h"
#include "session/Shop.h"
#include "shell/Header.h"
#include "shell/HeaderPanel.h"

TEST_CASE("every screen can be read in every language and window") {
    Home home;
    Visitor game(home);
    for (const std::string& scene : engine::Scenes::Names()) {
        INFO(scene);
        game.Load(scene);
        game.Wait(1);
        CHECK_NOTHROW(game.Show("scene-" + scene));
    }
}

// Whoever hurries through the game leaves screens before the server has answered them, with panels open over them. This
// program holds the server's classes, too: one with a component's name would end that component in its own way.
TEST_CASE("every screen can be left for every other in a hurry") {
    Home home;
    Visitor game(home);
    // As one screen makes room for the next, answers come that the first one listened for.
    const engine::Subscription leaving = engine::Scenes::Changed().Add([](const std::string&) {
        GameManager::onLoginRefresh();
        GameManager::onPackOpened({}, false);
        GameManager::onQuestProgress();
        engine::Localization::Changed()();
    });
    std::vector<std::string> scenes = engine::Scenes::Names();
    for (int round = 0; round < 2; ++round) {
        for (const std::string& scene : scenes) {
            INFO(scene);
            game.Load(scene);
            HeaderMenu::Instance().ShowPlayerProfile("Player1");
            HeaderMenu::Instance().OnButtonOptions();
            game.Frame(3);
            game.Key(engine::Key::Escape);
        }
        std::ranges::reverse(scenes);
    }
    game.Load("MainMenu");
    for (int panels = 0; panels < 20 && HeaderMenu::Instance().IsShowingMessage(); ++panels) {
        game.Key(engine::Key::Escape);
        game.Wait(0.5);
    }
    game.Click("Play/Practice");
    CHECK(GameManager::scenes.nextSceneName == "Gameplay");
}

// Who adds a button to such a screen, to the header or to the match's menu, learns here that it has to ask.
TEST_CASE("no button leads out of a screen that holds something without its leave") {
    Home home;
    Visitor game(home);
    std::vector<std::string> scenes;
    for (const std::string& scene : engine::Scenes::Names())
        if (game.Load(scene), HeaderMenu::Instance().whenSafeToReplace) scenes.push_back(scene);
    CHECK(scenes.size() >= 2);
    const auto agree = [&] {  // to whatever else he is asked
        for (int boxes = 0; boxes < 3; ++boxes)
            for (auto* dialog : engine::World::Get().FindAll<MessageDialog>())
                if (game.Frame(), dialog->IsOpen()) dialog->Buttons[0]->Click();
    };
    for (const std::string& scene : scenes) {
        CoroutineManager::StopAll();  // answers to the screens before
        agree();
        GameManager::scenes = {};
        game.Load(scene);
        auto& header = static_cast<Header&>(HeaderMenu::Instance());
        int questions = 0;
        header.whenSafeToReplace = [&](HeaderMenu::CallbackFunction) { ++questions; };  // which he answers with No
        std::vector<engine::Ref<engine::Button>> buttons;
        for (engine::Button* button : engine::World::Get().FindAll<engine::Button>(true)) buttons.emplace_back(button);
        for (const auto& button : buttons) {
            // A test game brings the deck back, and after a match nothing is left to lose.
            if (!button || button->Owner().name == "Test" || button->Owner().GetInParents<EndGame>(true)) continue;
            INFO(scene, ": ", button->Owner().name);
            header.menu->Open();
            if (Gameplay::Instance()) Gameplay::Instance()->hud->gameMenu->SetActive(true);
            button->Click();
            agree();
            CHECK(GameManager::IsStillAt(scene));
            CHECK(engine::App::Get().IsRunning());
        }
        CHECK(questions >= 2);
    }
}
