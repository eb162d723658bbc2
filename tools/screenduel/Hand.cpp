#include "Hand.h"

#include <vector>

#include "engine/App.h"
#include "engine/base/Clock.h"
#include "engine/render/Camera.h"
#include "engine/ui/Driver.h"
#include "matchscreen/CardBrowsers.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/MatchHud.h"
#include "session/HeaderMenu.h"

using namespace engine;

namespace {

constexpr glm::vec3 TABLE{0, 0, 9}, SACRIFICE_PLACE{-13, 1, 18.3f};

glm::vec2 PixelOf(const glm::vec3& world) { return glm::vec2(Camera::Main()->WorldToScreen(world)); }
glm::vec2 PixelOf(Card card) { return PixelOf(CardObject::Of(card)->GetTransform().Position()); }

CardList Choices() {
    CardList shown;
    for (const Card card : GameModel::Data().HighlightedCards)
        if (CardObject::Of(card)) shown.Add(card);
    return shown;
}

}  // namespace

void Hand::Act() {
    if (HeaderMenu::Instance().IsShowingMessage()) return Press(Key::Escape);  // he doesn't want to give up
    Chance(12) ? Stray() : GoOn();
}

void Hand::GoOn() {
    const Gameplay& game = *Gameplay::Instance();
    if (game.hud->IsMenuOpen()) return void(PressOneOf({"Game Menu/Panel/Resume"}));
    if (!game.IsPlayersTurn() || game.IsInputBlocked()) return Wait(Chance(3) ? 30 : 0.4);
    const bool isChoosing = GameModel::CurGameState() == GameState::target;
    if (Chance(isChoosing ? 4 : 1)) return Wait(int(random() % 90));  // thinks, perhaps for too long
    if (CardBrowser::Open() && !game.clickedCard) return Browse();
    if (game.clickedCard) {
        if (!Chance(80) || !PressOneOf({"Middle", "Middle Red", "Middle Left", "Middle Right"})) Click(Anywhere());
        return;
    }
    Decide();
}

void Hand::Decide() {
    const CardList choices = Choices();
    switch (GameModel::CurGameState()) {
        case GameState::sacrifice:
            if (choices.IsEmpty() || Chance(15)) return void(PressOneOf({"Second Red"}));
            return Chance(70) ? Drag(AnyOf(choices), PixelOf(SACRIFICE_PLACE)) : Click(AnyOf(choices));
        case GameState::action:
            if (choices.IsEmpty() || Chance(8)) return void(PressOneOf({"First", "Second"}));
            return Chance(60) ? Drag(AnyOf(choices), PixelOf(TABLE)) : Click(AnyOf(choices));
        case GameState::target:
            if (choices.IsEmpty() || Chance(8)) return void(PressOneOf({"First", "Second"}));
            if (const Card acting = GameModel::Data().Attacker; CardObject::Of(acting) && Chance(50))
                return Drag(acting, PixelOf(AnyOf(choices)));
            return Click(AnyOf(choices));
        default:
            PressOneOf({"First Red", "Second Red"});
    }
}

void Hand::Browse() {
    CardList onPage;
    for (const Card card : Choices())
        if (CardObject::Of(card)->IsHeldUp()) onPage.Add(card);
    if (!onPage.IsEmpty() && Chance(60)) return Click(AnyOf(onPage));
    PressOneOf({"Browser/Older", "Browser/Newer", "Browser/Close"});
}

void Hand::Stray() {
    switch (random() % 7) {
        case 0:
            return Press(Key::Escape);
        case 1:
            return Click(Anywhere());
        case 2:
            return Click(AnyCard());
        case 3:
            return Drag(AnyCard(), Anywhere());
        case 4:
            PressOneOf({"Menu"});
            PressOneOf({"Game Menu/Panel/Resume", "Game Menu/Panel/Options", "Game Menu/Panel/Help",
                        "Game Menu/Panel/Concede", "Game Menu/Panel/Quit"});
            return;
        case 5:
            return Click(PixelOf({-13, 0, Chance(50) ? 9 : -8}));  // a graveyard
        default:
            PressOneOf({"First", "Second", "First Red", "Second Red", "Middle", "Browser/Older", "Browser/Close"});
    }
}

bool Hand::PressOneOf(std::initializer_list<const char*> buttons) {
    std::vector<glm::vec2> shown;
    for (const char* name : buttons)
        if (const SceneObject* button = Gameplay::Instance()->hud->Owner().Child(name);
            button && button->ActiveInHierarchy())
            shown.push_back(button->rect->ScreenCenter());
    if (shown.empty()) return Wait(0.2), false;
    Click(shown[random() % shown.size()]);
    return true;
}

void Hand::Click(glm::vec2 pixel) {
    Input::Get().MoveMouse(pixel);
    frame();
    Input::Get().PressMouse(MouseButton::Left, true);
    frame();
    Input::Get().PressMouse(MouseButton::Left, false);
    Wait(Chance(70) ? 0.4 : 0.05);
}

void Hand::Click(Card card) {
    if (CardObject::Of(card)) Click(PixelOf(card));
}

// Aims when the card turns out to need a target.
void Hand::Drag(Card card, glm::vec2 to) {
    if (!CardObject::Of(card)) return;
    const glm::vec2 from = PixelOf(card);
    Input::Get().MoveMouse(from);
    frame();
    Input::Get().PressMouse(MouseButton::Left, true);
    frame();
    constexpr int steps = 4;
    for (int i = 1; i <= steps; ++i) {
        Input::Get().MoveMouse(from + (to - from) * (float(i) / steps));
        frame();
        if (!Gameplay::Instance() || Gameplay::Instance()->exiting) break;
        const CardList targets = Choices();
        if (GameModel::CurGameState() == GameState::target && !targets.IsEmpty() && i < steps)
            to = PixelOf(AnyOf(targets));
    }
    Input::Get().PressMouse(MouseButton::Left, false);
    Wait(0.2);
}

void Hand::Press(Key key) {
    Input::Get().PressKey(key, true);
    frame();
    Input::Get().PressKey(key, false);
    frame();
}

void Hand::Wait(double seconds) {
    const double end = Clock::RealTime() + seconds;
    do frame();
    while (Clock::RealTime() < end);
}

glm::vec2 Hand::Anywhere() {
    const glm::vec2 size = App::Get().ScreenSize();
    return size * glm::vec2(random() % 1000, random() % 1000) / 1000.f;
}

Card Hand::AnyCard() { return Card(1 + int(random() % unsigned(GameModel::Model().cards.Count()))); }
