#pragma once
#include <string>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"

// The scene to which the map leads when the player has won something: all of it is his already, here he sees it.
class Rewards : public engine::Component {
public:
    struct Reward {
        enum Kind { gold, premium, pack, deck, card } kind;
        int number;  // the amount, or what is shown
    };
    static std::vector<Reward> ReadList(const std::string& list);  // "100g,25sv,ves,deck3,12001"

    void OnStart() override;
    static void Describe(engine::Type<Rewards>&) {}

private:
    void ShowNext();

    engine::Subscription opened, confirmed;
    std::vector<Reward> rewards;
    size_t shown = 0;  // how many
};

// The scene of the chest that waits for the player once a day.
class DailyReward : public engine::Component {
public:
    void OnStart() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<DailyReward>&) {}

private:
    void Reveal(int card);

    engine::Subscription opened, confirmed;
    float patience = 0;  // seconds that the open chest still waits for the server
};

// A fire pit that would show an advertisement and bring a reward. There is no advertiser, so nothing leads here.
class VideoReward : public engine::Component {
public:
    engine::Ref<engine::SceneObject> title, okButton;

    void OnStart() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<VideoReward>& type);

private:
    void OnFirepitClicked();
    void OnButtonOK();

    bool opened = false;
    float waiting = 3;  // seconds, once it is opened
};
