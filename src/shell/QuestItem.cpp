#include "shell/QuestItem.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "server/GameManager.h"

using namespace engine;

void QuestItem::Init(const QuestData& quest, std::function<void()> whenAbandoned) {
    abandon = std::move(whenAbandoned);
    const bool isGold = quest.reward.ends_with("g"), isPremium = quest.reward.ends_with("sv");
    titleText->text = quest.completed ? Loc::T("QUEST_COMPLETED") : quest.title;
    rewardText->text = quest.completed ? "" : quest.reward.substr(0, quest.reward.find_first_not_of("0123456789"));
    goldReward->SetActive(isGold && !quest.completed);
    svReward->SetActive(isPremium && !quest.completed);
    checkmark->SetActive(quest.completed);
    abandonButton->SetActive(abandon && quest.resetAvailable && !quest.completed);
    ShowProgress(float(quest.progress), quest.required);
    if (quest.completed) {
        progress->text = "";
        bgFill->fillAmount = 0;
    }
    detailsText->text = quest.details;
    detailsTimeLeft->text = quest.timeLeft;
    details->SetActive(false);
}

void QuestItem::ShowProgress(float done, int required) {
    progress->text = fmt::format("{}/{}", int(done), required);
    bgFill->fillAmount = required > 0 ? std::clamp(done / float(required), 0.f, 1.f) : 0;
}

void QuestItem::OnButtonDetails() {
    if (!abandon) return;
    GameManager::PressedGUIButton();
    details->SetActive(!details->ActiveSelf());
}

void QuestItem::OnButtonAbandon() {
    if (abandon) abandon();
}

void QuestItem::Describe(Type<QuestItem>& type) {
    type.Field("titleText", &QuestItem::titleText).Required();
    type.Field("rewardText", &QuestItem::rewardText).Required();
    type.Field("progress", &QuestItem::progress).Required();
    type.Field("details", &QuestItem::details).Required();
    type.Field("detailsText", &QuestItem::detailsText).Required();
    type.Field("detailsTimeLeft", &QuestItem::detailsTimeLeft).Required();
    type.Field("abandonButton", &QuestItem::abandonButton).Required();
    type.Field("bgFill", &QuestItem::bgFill).Required();
    type.Field("goldReward", &QuestItem::goldReward).Required();
    type.Field("svReward", &QuestItem::svReward).Required();
    type.Field("checkmark", &QuestItem::checkmark).Required();
    type.Call("OnButtonDetails", &QuestItem::OnButtonDetails);
    type.Call("OnButtonAbandon", &QuestItem::OnButtonAbandon);
}
