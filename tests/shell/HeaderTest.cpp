/*
 * Drives the header's menu, panels and options by clicks and Escape, and then looks at the
 * session, the preferences or the next scene. The panels stack: input goes to the topmost one, and
 * CanDrawOtherGUI becomes true only when none is left. Several cases change settings shared by the
 * whole program.
 */
#include <doctest/doctest.h>

#include "Screen.h"
#include "core/base/Loc.h"
#include "engine/base/Localization.h"
#include "session/Chat.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/Session.h"
#include "shell/AccountPanels.h"
#include "shell/Header.h"
#include "shell/HeaderPanel.h"
#include "shell/SceneButton.h"

using engine::Key;

// The wait lets the menu finish opening, so that the next click finds its buttons in place.
static void OpenMenu(Screen& screen) {
    static_cast<Header&>(screen.Header()).menu->Open();
    screen.Wait(0.3);
}

TEST_CASE("whoever logs off is asked once, by the screen when it holds something, and leaves no secret behind") {
    Screen screen;
    GameManager::Session& session = GameManager::session;
    session.loginToken = session.loginKey = session.typedPassword = "secret";
    const auto logOff = [&] {
        OpenMenu(screen);
        screen.Click("Log Off");
        screen.Wait(0.3);
    };
    logOff();
    CHECK(screen.TextOf("Dialog/Panel/Body") == Loc::T("LOGOFF_CONFIRM"));
    // Declining keeps the session; the token is still checked further down.
    screen.Click("Dialog/Panel/Choices/Second");
    screen.Wait(0.3);
    HeaderMenu::CallbackFunction leave;
    // With this hook set, the header asks nothing itself but hands over the logout as a callback.
    // The screen decides when to run it, and until then the session stays as it is.
    screen.Header().whenSafeToReplace = [&](HeaderMenu::CallbackFunction asked) { leave = std::move(asked); };
    logOff();
    CHECK_FALSE(screen.IsShown("Dialog/Panel/Body"));
    REQUIRE(leave);
    CHECK(session.loginToken == "secret");
    leave();
    // The joined text is empty only if all three are.
    CHECK(session.loginToken + session.loginKey + session.typedPassword == "");
}

TEST_CASE("Escape closes what lies on top, one thing at a time") {
    Screen screen;
    OpenMenu(screen);
    screen.Click("Own/Options");
    screen.Wait(0.3);
    screen.Header().ShowMessageOK("News");
    screen.Frame(2);
    screen.Key(Key::Escape);
    CHECK(!screen.IsShown("Dialog"));
    CHECK(screen.IsShown("Options/Panel/Tabs"));
    // The dialog is gone, but the options below it still cover the screen.
    CHECK(!screen.Header().CanDrawOtherGUI());
    screen.Key(Key::Escape);
    screen.Wait(0.5);
    CHECK(!screen.IsShown("Options/Panel/Tabs"));
    CHECK(screen.Header().CanDrawOtherGUI());
    AccountPanel& form = *static_cast<Header&>(screen.Header()).account;
    form.Open();
    // A field with the keyboard must not use up the Escape: one press closes the whole form.
    form.name->Activate();
    screen.Key(Key::Escape);
    screen.Wait(0.5);
    CHECK(screen.Header().CanDrawOtherGUI());
}

TEST_CASE("options say at once what they change, and stay") {
    Screen screen;
    const auto open = [&](const char* page) {
        screen.Header().OnButtonOptions();
        screen.Wait(0.3);
        screen.Click(std::string("Options/Panel/Tabs/") + page);
        screen.Show(std::string("options-") + page);
    };
    open("Chat");
    screen.Click("Pages/Chat/Filter");
    CHECK(GameManager::chat.chatFilterEnabled);
    screen.Click("Options/Panel/Tabs/Gameplay");
    screen.Click("Pages/Gameplay/Speed/Choice/3");
    CHECK(GameManager::oneSecond == 0.75f);
    screen.Click("Options/Panel/Tabs/Sound");
    // A click in the middle of the track sets the slider to half, hence 50%.
    screen.Click(screen.CenterOf("Pages/Sound/Music/Slider"));
    CHECK(screen.TextOf("Pages/Sound/Music/Value") == "50%");
    screen.Click("Options/Panel/Tabs/Language");
    screen.Click("Pages/Language/German");
    // The new language applies at once, without a restart.
    CHECK(Loc::T("Cancel") == "Abbrechen");
    screen.Key(Key::Escape);
    screen.Wait(0.5);
    // Drops the preferences held in memory, so that the checks below see what was really stored.
    GamePrefs::Unload();  // the next start
    open("Sound");
    CHECK(screen.TextOf("Pages/Sound/Music/Value") == "50%");
    CHECK(GamePrefs::GetBool("chatFilter"));
    engine::Localization::SetLanguage("en");
}

TEST_CASE("back leads to the decks, but never into a meltdown that was left") {
    using GameManager::DeckBuilderTypeEnum;
    Screen screen;
    for (const auto& [type, scene] :
         {std::pair(DeckBuilderTypeEnum::deck, "DeckBuilderV2"), {DeckBuilderTypeEnum::meltdown, "Campaign"}}) {
        // Both rounds start with the deck builder as the last scene; only the type differs. A deck
        // leads back there, a meltdown goes to the campaign instead.
        GameManager::scenes = {.lastSceneName = "DeckBuilderV2"};
        GameManager::decks.deckBuilderType = type;
        SceneButton::GoBack();
        CHECK(GameManager::scenes.nextSceneName == scene);
        CHECK(GameManager::scenes.lastSceneName.empty());  // nor round and round: from there, back leads home
    }
}
