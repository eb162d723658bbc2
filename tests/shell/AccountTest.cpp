/*
 * Exercises two account forms without a server: the tests fill in fields, press the buttons, and
 * hand the server's answer straight to OnEditAccount or OnChangePassword. What matters is which
 * answer is allowed to touch the player, the session and the stored preferences.
 */
#include <doctest/doctest.h>

#include "Screen.h"
#include "session/Player.h"
#include "session/Session.h"
#include "shell/AccountPanels.h"
#include "shell/Header.h"

TEST_CASE("a check changes nothing, a change takes over what was sent") {
    Screen screen;
    GameManager::session.login = "bob@orvanta.test";
    GameManager::player.playerName = "Player7";
    GameManager::player.playerId = "7";
    GamePrefs::SetString("email", "bob@orvanta.test");
    AccountPanel& account = *static_cast<Header&>(screen.Header()).account;
    account.Open();
    screen.Wait(0.3);
    CHECK(screen.TextOf("Account/Panel/Cost") == "0");
    account.name->Set(" Grimwald ");
    account.email->Set("New@Orvanta.Test");
    account.OnButtonCheck();
    // The answer to a check is also an OK, so the panel has to remember which button was pressed.
    // Only the text after the first line is shown.
    account.OnEditAccount("OK\nThis name is free.");
    CHECK(account.message->text == "This name is free.");
    CHECK(GameManager::player.playerName == "Player7");
    CHECK(GamePrefs::GetString("email") == "bob@orvanta.test");
    account.OnButtonSubmit();
    // This answer carries no values, so they come from the fields as sent: the name without its
    // outer spaces, the address in lower case.
    account.OnEditAccount("OK");
    CHECK(GameManager::player.playerName == "Grimwald");
    CHECK(GameManager::session.login == "new@orvanta.test");
    CHECK(GamePrefs::GetString("email") == "new@orvanta.test");
    // The first change was free; the next one costs 100.
    CHECK(account.cost->text == "100");
}

TEST_CASE("a forced change of password takes neither nothing nor two different ones") {
    Screen screen;
    std::string end;
    screen.Header().ShowForcedPasswordChange([&] { end = "done"; }, [&] { end = "logged out"; });
    screen.Wait(0.3);
    PasswordPanel& panel = *static_cast<Header&>(screen.Header()).newPassword;
    const std::string asked = panel.message->text;
    screen.Click("New Password/Panel/Buttons/Submit");
    CHECK(panel.message->text != asked);
    panel.first->Set("Secret");
    panel.second->Set("other");
    screen.Click("New Password/Panel/Buttons/Submit");
    CHECK(panel.message->text == "The two passwords are not the same.");
    // Escape must neither close the panel nor run a callback; only the OK below ends it.
    screen.Key(engine::Key::Escape);
    screen.Wait(0.5);
    CHECK(screen.IsShown("New Password/Panel"));
    CHECK(end.empty());
    panel.OnChangePassword("OK");
    CHECK(end == "done");
}
