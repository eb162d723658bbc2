/*
 * Fills the lines of the guild lists and the header of a guild, and holds the check that keeps one
 * press from acting twice. Lines are reused, so Setup must come first: it switches off the
 * optional parts, and the setters called after it turn on what this line needs. A press arrives in
 * OnPress with a number that picks the action: 0 for the whole line, 1 and 2 for its buttons.
 */
#include "shell/GuildWidgets.h"

#include <algorithm>

#include "core/CachedResources.h"
#include "core/base/Loc.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/text/Markup.h"
#include "engine/ui/Layout.h"
#include "session/GameManager.h"
#include "session/Names.h"

using namespace engine;

// A call that returns true also registers the press, so callers should test everything else first
// and ask only once per press.
bool IsNewPress() {
    if (GameManager::buttonPressCountdown > 0) return false;
    GameManager::PressedGUIButton();
    return true;
}

void GuildListItem::Setup(const std::string& main, const std::string& sub) {
    mainText->text = main;
    mainText->Owner().SetActive(!main.empty());
    subText->text = sub;
    heroHolder->SetActive(false);
    for (const Ref<Button>& button : {button1, button2}) button->Owner().SetActive(false);
    // Drops the actions of the line's previous use, so that none of them can run for the new
    // content.
    actions = {};
    Get<Button>()->interactable = false;
}

void GuildListItem::SetSubTextCut(const std::string& start, const std::string& rest) {
    // The width has to be current before fits compares against it.
    Layout::Rebuild(Owner().rect);
    // Cutting between code points keeps a UTF-8 sequence from being split.
    const std::u32string letters = ToCodePoints(rest);
    // Measuring writes the text, so whatever was tried last stays visible. Only rest is escaped;
    // start goes in as it is and may carry markup. Trimming before the dots avoids a gap such as
    // "Red ...".
    const auto fits = [&](size_t count) {
        const bool isWhole = count == letters.size();
        const std::string kept = ToUtf8(letters.substr(0, count));
        subText->text = start + EscapeMarkup(isWhole ? kept : std::string(Trim(kept)) + "...");
        return subText->SizeOnOneLine().x <= subText->Owner().rect->Width();
    };
    if (fits(letters.size())) return;
    size_t fitting = 0;
    // Halves the range between a count that fits and one that doesn't. With 10 letters of which 6
    // fit, it tries 5, 7 and 6, then stops with 6 and 7 as neighbours. A count of 0 is assumed to
    // fit and is never tried in the loop.
    for (size_t tooMany = letters.size(); fitting + 1 < tooMany;) {
        const size_t middle = (fitting + tooMany) / 2;
        (fits(middle) ? fitting : tooMany) = middle;
    }
    // The last try may have been too long, so the best count is written once more.
    fits(fitting);
}

void GuildListItem::SetHero(int hero, int status) {
    heroHolder->SetActive(true);
    const auto picture =
        CachedResources::Load<const Sprite>(fmt::format("GUI/hero{}r", GameManager::GetHeroNum1to42(hero)));
    // A hero without a picture of its own gets the general one.
    heroImage->sprite = picture ? picture : CachedResources::Load<const Sprite>("GUI/hero_horder");
    const bool isEpic = GameManager::IsEpicStatus(status);
    heroFrame->sprite = CachedResources::Load<const Sprite>(isEpic ? "GUI/hero_epic" : "GUI/hero_frame");
}

void GuildListItem::SetOnline(bool isOnline) {
    statusDot->color = isOnline ? Color{0.3f, 0.9f, 0.3f, 1} : Color{0.45f, 0.45f, 0.45f, 1};
}

static void ShowButton(Button& button, const std::string& caption, bool isEnabled) {
    button.Owner().SetActive(true);
    button.interactable = isEnabled;
    // The caption goes into the first Text below the button, so a button must have one.
    button.Owner().GetInChildren<Text>(true)[0]->text = caption;
}

void GuildListItem::SetButton1(const std::string& caption, Action action, bool isEnabled) {
    ShowButton(*button1, caption, isEnabled);
    actions[1] = std::move(action);
}

void GuildListItem::SetButton2(const std::string& caption, Action action) {
    ShowButton(*button2, caption, true);
    actions[2] = std::move(action);
}

void GuildListItem::SetRowClick(Action action) {
    // Setup made the line itself unclickable; only lines given an action here react as a whole.
    Get<Button>()->interactable = true;
    actions[0] = std::move(action);
}

void GuildListItem::OnPress(int which) {
    // Without the copy, a Setup called from within the action would destroy the function while it
    // is running.
    const Action action = actions[size_t(which)];  // it may fill this line anew
    // An empty action is ruled out first, so pressing it doesn't count as a press.
    if (action && IsNewPress()) action();
}

void GuildListItem::Describe(Type<GuildListItem>& type) {
    FIELD(mainText).Required();
    FIELD(subText).Required();
    FIELD(button1).Required();
    FIELD(button2).Required();
    FIELD(heroHolder).Required();
    FIELD(heroImage).Required();
    FIELD(heroFrame).Required();
    FIELD(statusDot).Required();
    CALL(OnPress);
}

void GuildHeader::Setup(const std::string& name, const std::string& description, const std::string& info,
                        const std::string& message) {
    Owner().SetActive(true);
    nameText->text = name;
    descriptionText->text = description;
    descriptionText->Owner().SetActive(!description.empty());
    infoText->text = info;
    motdText->text = message;
    motd->SetActive(!message.empty());
    // Hidden on each Setup, so whoever allows donations must show it afterwards.
    donateButton->SetActive(false);
}

void GuildHeader::SetLevel(int level, int xp, int xpNeeded) {
    levelRow->SetActive(level > 0);
    levelText->text = Loc::T("GUILD_LEVEL", level);
    // The casts matter: 50 of 200 gives 0.25, where whole numbers would give 0. The test avoids
    // dividing by zero, and the clamp keeps surplus points from overfilling the bar.
    xpFill->fillAmount = xpNeeded > 0 ? std::clamp(float(xp) / float(xpNeeded), 0.f, 1.f) : 0;
    xpText->text = Loc::T("GUILD_XP_PROGRESS", xp, xpNeeded);
}

void GuildHeader::Describe(Type<GuildHeader>& type) {
    FIELD(nameText).Required();
    FIELD(descriptionText).Required();
    FIELD(infoText).Required();
    FIELD(levelRow).Required();
    FIELD(levelText).Required();
    FIELD(xpFill).Required();
    FIELD(xpText).Required();
    FIELD(donateButton).Required();
    FIELD(motd).Required();
    FIELD(motdText).Required();
}
