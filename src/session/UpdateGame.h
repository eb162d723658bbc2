#pragma once
#include "core/base/Routine.h"
#include "engine/ui/Text.h"

// One piece of news: a picture, a text, and a page that a press opens.
class NewsListItem : public engine::Component {
public:
    engine::Ref<engine::Text> newsText;
    engine::Ref<engine::RawImage> newsImage;

    void SetData(const std::string& imageUrl, const std::string& link, const std::string& text);
    void OnButtonClick();
    static void Describe(engine::Type<NewsListItem>& type);

private:
    Routine _DownloadImage(std::string address);
    std::string url;
};

// The scene "UpdateGame": what is new, while the player's records are read again; then on to the campaign, or to the
// login when it is the first scene. Offline it shows the last news.
class UpdateGame : public engine::Component {
public:
    engine::Ref<NewsListItem> newsListItemPrefab;  // inactive; the news stand beside it
    engine::Ref<engine::SceneObject> noNews;       // shown while there are none

    void OnStart() override;
    void OnButton();
    static void Describe(engine::Type<UpdateGame>& type);

private:
    Routine GetNews();
};

// The scene "Welcome", for players who come for the first time: a greeting, then the login.
class WelcomeGame : public engine::Component {
public:
    engine::Ref<engine::SceneObject> welcomePanel;

    void OnStart() override;
    void OnButton();
    static void Describe(engine::Type<WelcomeGame>& type);
};
