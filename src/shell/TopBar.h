#pragma once
#include "engine/ui/Controls.h"

// Who plays and what he owns, at the top of the menu scenes.
class TopBar : public engine::Component {
public:
    engine::Ref<engine::Image> portrait, experience;
    engine::Ref<engine::SceneObject> epicBorder;
    engine::Ref<engine::Text> playerName, level, experienceText, gold, premium, rating;

    void Refresh();
    void OnEnabled() override { Refresh(); }
    void OnFrame(float) override;  // the amounts follow every purchase at once
    static void Describe(engine::Type<TopBar>& type);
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
