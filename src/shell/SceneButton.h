#pragma once
#include <string>

#include "engine/ui/Controls.h"

// Makes the button on its object lead to another scene. It is disabled while it leads nowhere.
class SceneButton : public engine::Component {
public:
    std::string scene;         // "DeckBuilderV2" gets the saved decks first
    bool needsServer = false;  // shut while the game is offline

    void OnCreated() override;
    void OnEnabled() override;
    static void Describe(engine::Type<SceneButton>& type);

    static std::string HomeScene();  // where campaigns begin; a button names it "Campaign"
    static void GoBack();            // to the decks or the merchant, if the player came from there, else home
    static void GoToLastMenu();      // that the player left

private:
    void Go() const;
    engine::Subscription clicked;
};

// Makes the button on its object open a page of the game's web site. Without an address it is not there.
class LinkButton : public engine::Component {
public:
    std::string link;  // its name in the configuration

    void OnCreated() override;
    static void Describe(engine::Type<LinkButton>& type);

private:
    engine::Subscription clicked;
};
