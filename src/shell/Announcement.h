#pragma once
#include "engine/ui/Lists.h"

// What the server has to tell everybody, shown once, with a picture and one button.
class Announcement : public engine::Component {
public:
    engine::Ref<engine::RawImage> image;
    engine::Ref<engine::Text> title, contents, buttonLabel;

    void OnStart() override;
    void OnButton();
    void OnClose();
    static void Describe(engine::Type<Announcement>& type);
};

// The vote that is open to all players. A choice may be changed until it closes.
class Vote : public engine::Component {
public:
    engine::Ref<engine::RawImage> image;
    engine::Ref<engine::Text> title, contents, closeDate;
    engine::Ref<engine::Dropdown> combobox;
    engine::Ref<engine::SceneObject> more;  // leads to the vote's page

    void OnStart() override;
    void OnFrame(float) override;  // the picture may come later
    void OnButtonVote();
    void OnButton();
    void OnClose();  // back to where the player came from
    static void Describe(engine::Type<Vote>& type);
};
