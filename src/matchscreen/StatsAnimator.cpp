#include "matchscreen/StatsAnimator.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/scenefile/SceneValue.h"
#include "match/MatchStats.h"

using namespace engine;

namespace {

constexpr float PATIENCE = 6;  // seconds that the server may take

int Rounded(float value) { return int(std::nearbyint(value)); }

std::string Duration(int seconds) {
    return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

}  // namespace

void StatsAnimator::Show(bool newHasEarnings) {
    hasEarnings = newHasEarnings;
    earnings->SetActive(hasEarnings);
    isWaiting = true;
    waited = 0;
}

void StatsAnimator::OnFrame(float seconds) {
    waited += seconds;
    if (!isWaiting || waited < delay) return;
    if (hasEarnings && !MatchStats::Instance().IsReady()) {
        if (waited < PATIENCE) return;
        hasEarnings = false;  // it will be told some other time
        earnings->SetActive(false);
    }
    isWaiting = false;
    waited = delay;
    Start();
}

void StatsAnimator::CountUp(float from, float to, std::function<void(float)> show) {
    ValueTween::Start(Owner(), from, to, animationTime, EasingType::easeOutExpo, std::move(show));
}

void StatsAnimator::CountUp(const Ref<Text>& text, int to) {
    CountUp(0, float(to), [text](float value) { text->text = std::to_string(Rounded(value)); });
}

void StatsAnimator::Compare(const Ref<SceneObject>& line, int mine, int theirs) {
    CountUp(line->Child("Value")->Get<Text>(), mine);
    CountUp(line->Child("Other")->Get<Text>(), theirs);
    const Ref<Image> share = line->Child("Share/Mine")->Get<Image>();
    line->Child("Share")->SetActive(true);
    const float part = mine + theirs > 0 ? float(mine) / float(mine + theirs) : 0.5f;
    CountUp(0.5f, part, [share](float value) { share->fillAmount = value; });
}

void StatsAnimator::Start() {
    const MatchStats& stats = MatchStats::Instance();
    const MatchData &mine = stats.Of(OwnerSideEnum::Player), &theirs = stats.Of(OwnerSideEnum::Enemy);
    CountUp(0, float(stats.MatchElapsedTime()), [this](float value) { matchTime->text = Duration(Rounded(value)); });
    CountUp(turnsPlayed, stats.TurnsCount());
    Compare(allies, mine.allies, theirs.allies);
    Compare(abilities, mine.abilities, theirs.abilities);
    Compare(items, mine.items, theirs.items);
    Compare(damage, mine.dmg, theirs.dmg);
    if (!hasEarnings) return;
    CountUp(0, float(stats.EarnedGold()),
            [this](float value) { goldEarned->text = fmt::format("+ {}", Rounded(value)); });
    CountUp(0, float(stats.EarnedXp()),
            [this](float value) { xpEarned->text = fmt::format("+ {} xp", Rounded(value)); });
    const int needed = stats.nextLevelXp;
    CountUp(float(std::max(0, stats.startXp)), float(stats.endXp), [this, needed](float value) {
        currentXp->text = fmt::format("{}/{}", Rounded(value), needed);
        xpBar->fillAmount = needed > 0 ? value / float(needed) : 0;
    });
}

void StatsAnimator::Describe(Type<StatsAnimator>& type) {
    FIELD(matchTime).Required();
    type.Field("turns", &StatsAnimator::turnsPlayed).Required();
    type.Field("gold", &StatsAnimator::goldEarned).Required();
    type.Field("experience", &StatsAnimator::xpEarned).Required();
    type.Field("level", &StatsAnimator::currentXp).Required();
    type.Field("levelBar", &StatsAnimator::xpBar).Required();
    FIELD(earnings).Required();
    FIELD(allies).Required();
    FIELD(abilities).Required();
    FIELD(items).Required();
    FIELD(damage).Required();
    type.Field("seconds", &StatsAnimator::animationTime);
    FIELD(delay);
}
