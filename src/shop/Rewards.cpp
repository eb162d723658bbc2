/*
 * Runs three reward scenes. Rewards reads a list from the campaign and puts its entries on the
 * RewardStage one after another, moving on whenever the stage reports opened or confirmed.
 * DailyReward waits for a card id to turn up in the campaign once the chest is open, and gives up
 * after a time. VideoReward needs no stage: a click starts a short wait, after which its OK button
 * leads home.
 */
#include "shop/Rewards.h"

#include <fmt/chrono.h>

#include <algorithm>
#include <map>
#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "core/AudioManager.h"
#include "core/base/GamePrefs.h"
#include "core/base/Loc.h"
#include "engine/base/Clock.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "session/Campaign.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Session.h"
#include "shop/Rarity.h"
#include "shop/RewardStage.h"

using namespace engine;
using GameManager::campaign;

namespace {

constexpr int FIRST_DECK = 600;  // before the products of decks

void Notify(const std::string& text) {
    if (!text.empty()) HeaderMenu::Instance().ShowNotification(text, HeaderMenu::NotificationType::cards, 2, true);
}

// Rewards of any kind start the waiting time for the next video anew.
void RememberReward() {
    // Stored as UTC text, so a change of the player's time zone does not shift it.
    GamePrefs::SetString(
        "lastVideoReward",
        fmt::format("{:%F %T}", fmt::gmtime(std::chrono::system_clock::to_time_t(std::chrono::system_clock::now()))));
}

}  // namespace

// Case and spaces do not matter, the order is kept, and parts that fit no form are dropped. "100G,
// ves, deck3" gives gold 100, pack 501 and deck 603.
std::vector<Rewards::Reward> Rewards::ReadList(const std::string& list) {
    static const std::map<std::string, int> packs{{"ves", 501}, {"om", 502}, {"kn", 503}, {"tz", 504},
                                                  {"cp", 506},  {"pf", 507}, {"pp", 508}};
    std::vector<Reward> rewards;
    for (const std::string& part : Split(Replace(ToLower(list), " ", ""), ",")) {
        // Cuts off the unit and reads the rest: "25sv" with a suffix of 2 gives 25. An unreadable
        // or negative number becomes 0.
        const auto amount = [&](size_t suffix) {
            return std::max(0, ParseInt(std::string_view(part).substr(0, part.size() - suffix)).value_or(0));
        };
        // The endings are tested before the pack codes, so a new code must not end in "g" or "sv",
        // or it would be read as an amount.
        if (part.ends_with("g"))
            rewards.push_back({Reward::gold, amount(1)});
        else if (part.ends_with("sv"))
            rewards.push_back({Reward::premium, amount(2)});
        else if (const auto pack = packs.find(part); pack != packs.end())
            rewards.push_back({Reward::pack, pack->second});
        else if (part.starts_with("deck"))
            rewards.push_back({Reward::deck, FIRST_DECK + ParseInt(part.substr(4)).value_or(0)});
        else if (const int card = ParseInt(part).value_or(0))
            rewards.push_back({Reward::card, card});
    }
    return rewards;
}

void Rewards::OnStart() {
    HeaderMenu::Instance().HideHeader();
    // Taking the text out of the campaign keeps the same rewards from being shown again on the
    // next visit.
    rewards = ReadList(std::exchange(campaign.playerRewards, ""));
    GameManager::LoginRefresh();
    opened = Get<RewardStage>()->opened.Add([this] { ShowNext(); });
    confirmed = Get<RewardStage>()->confirmed.Add([this] { ShowNext(); });
}

void Rewards::ShowNext() {
    // An empty list ends here as soon as the chest is open.
    if (shown >= rewards.size()) return LoadHomeScene();
    const Reward reward = rewards[shown++];
    RewardStage& stage = *Get<RewardStage>();
    if (reward.kind == Reward::gold || reward.kind == Reward::premium)
        return stage.ShowAmount(reward.number, reward.kind == Reward::premium);
    const bool isCard = reward.kind == Reward::card;
    // Packs and decks have no rarity to look up and borrow the light of "Legendary".
    const std::string_view rarity = isCard ? Rarity::GetRarityName(reward.number) : "Legendary";
    const std::string news =
        isCard ? Rarity::GetRarityWithColor(rarity)
               : Loc::T(reward.kind == Reward::pack ? "NOTIFY_UNOPENED_PACK" : "NOTIFY_UNOPENED_DECK");
    // The text is copied into the callback, which runs only after the card has turned, when this
    // function has long returned.
    stage.ShowCard(reward.number, rarity, [news] { Notify(news); });
}

// --- once a day ---

void DailyReward::OnStart() {
    HeaderMenu::Instance().HideHeader();
    HeaderMenu::Instance().ShowHelp(HeaderMenu::HelpID::dailyRewards);
    // Patience above 0 is what makes OnFrame look for the card, so one that comes early stays
    // hidden until the chest is opened.
    opened = Get<RewardStage>()->opened.Add([this] { patience = 10; });
    confirmed = Get<RewardStage>()->confirmed.Add(LoadHomeScene);
}

void DailyReward::OnFrame(float seconds) {
    if (patience <= 0) return;
    // 0 means that nothing has come yet. Taking the id out makes sure it is revealed once, and
    // looking before the time is reduced lets a card that arrives in the last frame still count.
    if (const int card = std::exchange(campaign.playerDailyRewardCard, 0)) {
        patience = 0;
        return Reveal(card);
    }
    // Falls through a single time, when patience runs out; from then on the first line of the
    // method returns, and a later card is not revealed here.
    if ((patience -= seconds) > 0) return;
    HeaderMenu::Instance().ShowMessageOK(Loc::T("REWARD_LATE"));
    GameManager::LoginRefresh();  // it may be in the collection all the same
    Get<RewardStage>()->ShowOK();
}

void DailyReward::Reveal(int card) {
    // Cleared only when a card has really come, not when the wait runs out.
    campaign.playerDailyRewardAvailable = false;
    RememberReward();
    GameManager::LoginRefresh();
    const std::string_view rarity = Rarity::GetRarityName(card);
    Get<RewardStage>()->ShowCard(card, rarity, [rarity] { Notify(Rarity::GetRarityWithColor(rarity)); });
}

// --- for a video ---

void VideoReward::OnStart() {
    HeaderMenu::Instance().HideHeader();
    HeaderMenu::Instance().ShowHelp(HeaderMenu::HelpID::videoRewards);
}

void VideoReward::OnFirepitClicked() {
    if (std::exchange(opened, true)) return;
    AudioManager::PlaySound("ominous");
    AudioManager::Instance().Stop(false);
    title->SetActive(false);
}

void VideoReward::OnFrame(float seconds) {
    // Once waiting has dropped to 0 the condition stays false, so the button is switched on a
    // single time.
    if (opened && waiting > 0 && (waiting -= seconds) <= 0) okButton->SetActive(true);
}

void VideoReward::OnButtonOK() {
    GameManager::PressedGUIButton();
    RememberReward();
    GamePrefs::SetInt("videosViewed", GamePrefs::GetInt("videosViewed", 0) + 1);
    for (const float delay : {5.f, 30.f}) GameManager::LoginRefresh(delay);
    LoadHomeScene();
}

void VideoReward::Describe(Type<VideoReward>& type) {
    FIELD(title).Required();
    FIELD(okButton).Required();
    CALL(OnFirepitClicked);
    CALL(OnButtonOK);
}
