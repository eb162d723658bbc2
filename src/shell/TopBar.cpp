/*
 * Shows the player's data in the menu scenes. Names, level, experience and rating are written when
 * Refresh runs, while the gold and premium amounts are compared with the player's data in each
 * frame and run towards it. Badges also read their counts in each frame, so nobody has to tell
 * them of a change.
 */
#include "shell/TopBar.h"

#include <algorithm>
#include <cmath>

#include "core/CachedResources.h"
#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Decks.h"
#include "session/HeaderMenu.h"
#include "session/Names.h"
#include "session/Player.h"

using namespace engine;

namespace {

// Runs to the new amount, coloured while it grows or shrinks. It waits for an open message, so that somebody sees it.
void CountTo(int amount, float& shown, Text& text, float seconds) {
    constexpr float PACE = 6;  // a second
    constexpr Color GAINED = Hex(0xF2BD62), PAID = Hex(0xF0705C);
    // A negative amount marks the first showing: it starts at the real figure, without a run and
    // even behind an open message.
    const bool isFirst = shown < 0;
    if (isFirst) shown = float(amount);
    if (!isFirst && HeaderMenu::Instance().IsShowingMessage()) return;
    // Covers a share of the way: from 100 to 200 in a frame of 0.02 seconds the share is 0.12,
    // which gives 112. The limit of 1 keeps a long frame from overshooting.
    shown += (float(amount) - shown) * std::min(1.f, PACE * seconds);
    const float missing = float(amount) - shown;
    // The steps shrink as the gap does, so the last half is jumped; otherwise the colour would
    // linger after the number looks right.
    if (std::abs(missing) < 0.5f) shown = float(amount);
    text.text = std::to_string(std::lround(shown));
    text.color = shown == float(amount) ? Color{} : missing > 0 ? GAINED : PAID;
}

}  // namespace

void HeroPortrait::Refresh() {
    const auto deck = GameManager::GetPlayerDeck();
    // The first entry of the deck decides the hero; an empty deck shows hero 1.
    const int hero = deck.empty() ? 1 : GameManager::GetHeroNum1to42(deck[0]);
    const bool isEpic = GameManager::IsEpicStatus(GameManager::player.playerStatus);
    portrait->sprite = CachedResources::Load<const Sprite>(fmt::format("GUI/hero{}r", hero));
    ring->sprite = CachedResources::Load<const Sprite>(isEpic ? "GUI/hero_epic" : "GUI/hero_frame");
    level->text = std::to_string(GameManager::player.playerLevel);
}

void HeroPortrait::Describe(Type<HeroPortrait>& type) {
    FIELD(portrait).Required();
    FIELD(ring).Required();
    FIELD(level).Required();
}

void TopBar::Refresh() {
    const GameManager::Player& player = GameManager::player;
    hero->Refresh();
    playerName->text = player.playerName;
    const int needed = GameManager::ExpForNextLevel(player.playerLevel);
    // A level that needs no experience leaves the bar empty and avoids dividing by zero; surplus
    // experience stops at a full bar.
    experience->fillAmount = needed > 0 ? std::min(1.f, float(player.playerExp) / float(needed)) : 0;
    experienceText->text = fmt::format("{}/{}", player.playerExp, needed);
    rating->text = std::to_string(player.playerRating);
    // No time passes here, so amounts shown before do not move, but first ones appear at once.
    OnFrame(0);
}

void TopBar::OnFrame(float seconds) {
    CountTo(GameManager::player.playerMoney, shownGold, *gold, seconds);
    CountTo(GameManager::player.playerShadowVessarite, shownPremium, *premium, seconds);
}

void TopBar::Describe(Type<TopBar>& type) {
    FIELD(hero).Required();
    FIELD(playerName).Required();
    FIELD(experience).Required();
    FIELD(experienceText).Required();
    FIELD(gold).Required();
    FIELD(premium).Required();
    FIELD(rating).Required();
}

void Badge::OnFrame(float) {
    const int count =
        counts == Counts::Mail ? GameManager::player.unreadMessages : GameManager::player.guildPendingCount;
    mark->SetActive(count > 0);
    // The mark must have a Text below it. Counts above 99 are shown as 99.
    if (count > 0) mark->GetInChildren<Text>(true)[0]->text = std::to_string(std::min(count, 99));
}

void Badge::Describe(Type<Badge>& type) {
    FIELD(counts);
    FIELD(mark).Required();
}
