#include "matchscreen/QuestProgress.h"

#include <algorithm>

#include "core/AudioManager.h"
#include "core/CachedResources.h"
#include "core/base/CoroutineManager.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/ui/Motion.h"
#include "matchscreen/StatsAnimator.h"
#include "session/Campaign.h"

using namespace engine;

namespace {
constexpr float ANIMATION_TIME = 1, SHOW_TIME = 1, BETWEEN_TIME = 0.5f;  // seconds
}

void QuestProgress::OnCreated() {
    GameManager::onQuestProgress.Add(Ref(this), [this] { CoroutineManager::Start(_Animate(), Ref(this)); });
    // A mission is reported before its last words, and may be answered by now.
    if (!GameManager::campaign.questBaseline.empty()) CoroutineManager::Start(_Animate(), Ref(this));
}

Routine QuestProgress::_Animate() {
    // The lists may be read anew meanwhile.
    const std::vector<QuestData> before = std::exchange(GameManager::campaign.questBaseline, {}),
                                 after = GameManager::campaign.quests;
    const auto* figures = Owner().GetInParents<StatsAnimator>();  // one thing to look at after the other
    while (figures && figures->IsCounting()) co_yield 0.1f;
    for (size_t i = 0; i < std::min(before.size(), after.size()); ++i) {
        const QuestData &old = before[i], &now = after[i];
        if (old.progress == now.progress) continue;
        questItem->Init(old);
        questItem->Owner().SetActive(true);
        ValueTween::Start(Owner(), float(old.progress), float(now.progress), ANIMATION_TIME, EasingType::linear,
                          [this, required = old.required](float value) { questItem->ShowProgress(value, required); });
        co_yield ANIMATION_TIME;
        questItem->Init(now);
        questItem->ShowProgress(float(now.progress), old.required);
        if (now.completed) ShowReward(now);
        co_yield SHOW_TIME;
        questItem->Owner().SetActive(false);
        co_yield BETWEEN_TIME;
    }
}

void QuestProgress::ShowReward(const QuestData& quest) {
    const bool isGold = quest.reward.ends_with("g");
    AudioManager::PlaySound(isGold ? "gold" : "vessarite");
    reward->sprite = CachedResources::Load<const Sprite>(isGold ? "GUI/pictures/gold" : "GUI/pictures/vessarite");
    reward->Owner().SetActive(true);
    const auto rise = [this](float part) {
        reward->Owner().rect->SetAnchoredPosition({0, 40 + 90 * part});
        reward->Owner().transform.SetLocalScale(glm::vec3(0.6f + 0.6f * part));
        reward->color.a = std::min(1.f, 2.5f * (1 - part));
    };
    ValueTween::Start(reward->Owner(), 0, 1, SHOW_TIME, EasingType::easeOutQuad, rise,
                      [this] { reward->Owner().SetActive(false); });
}

void QuestProgress::Describe(Type<QuestProgress>& type) {
    FIELD(questItem).Required();
    FIELD(reward).Required();
}
