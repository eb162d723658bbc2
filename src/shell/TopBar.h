#pragma once
#include "engine/ui/Controls.h"

// The player's hero in a ring that tells his status, and his level.
class HeroPortrait : public engine::Component {
public:
    engine::Ref<engine::Image> portrait, ring;
    engine::Ref<engine::Text> level;
    void Refresh();
    void OnEnabled() override { Refresh(); }
    static void Describe(engine::Type<HeroPortrait>& type);
};

// Who plays and what he owns, at the top of the menu scenes.
class TopBar : public engine::Component {
public:
    engine::Ref<HeroPortrait> hero;
    engine::Ref<engine::Image> experience;
    engine::Ref<engine::Text> playerName, experienceText, gold, premium, rating;

    void Refresh();
    void OnEnabled() override { Refresh(); }
    void OnFrame(float seconds) override;  // the amounts follow every purchase
    static void Describe(engine::Type<TopBar>& type);

private:
    float shownGold = -1, shownPremium = -1;  // on their way to what the player has; -1: not shown before
};

// A count on a button's corner, such as that of unread letters. Nothing new: it is not there.
class Badge : public engine::Component {
public:
    enum class Counts { Mail, Guild };
    Counts counts = Counts::Mail;
    engine::Ref<engine::SceneObject> mark;  // with the number as its text
    void OnFrame(float) override;
    static void Describe(engine::Type<Badge>& type);
};
inline std::vector<std::string_view> NamesOf(Badge::Counts) { return {"mail", "guild"}; }
