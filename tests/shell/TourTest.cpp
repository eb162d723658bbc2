#include "../modes/Visitor.h"
#include "session/HeaderMenu.h"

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
