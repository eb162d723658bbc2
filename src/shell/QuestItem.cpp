#include "shell/QuestItem.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/base/Loc.h"
#include "engine/scenefile/SceneValue.h"
#include "session/GameManager.h"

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
    FIELD(titleText).Required();
    FIELD(rewardText).Required();
    FIELD(progress).Required();
    FIELD(details).Required();
    FIELD(detailsText).Required();
    FIELD(detailsTimeLeft).Required();
    FIELD(abandonButton).Required();
    FIELD(bgFill).Required();
    FIELD(goldReward).Required();
    FIELD(svReward).Required();
    FIELD(checkmark).Required();
    CALL(OnButtonDetails);
    CALL(OnButtonAbandon);
}
