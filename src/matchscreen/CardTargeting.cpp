#include "core/base/CoroutineManager.h"
#include "engine/scene/World.h"
#include "match/GameModel.h"
#include "matchscreen/CardObject.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/TargetingLine.h"
#include "matchscreen/UIDragCard.h"
#include "session/GameManager.h"

using namespace engine;

namespace {

constexpr float UNTIL_SHOWN = 0.4f;

Routine ShowLater(SceneObject* line) {
    co_yield UNTIL_SHOWN;
    line->SetActive(true);
}

Routine PointLater(CardObject* from, Card target) {
    co_yield UNTIL_SHOWN;
    const GameData& data = GameModel::Data();
    const Ref<CardObject> aim = CardObject::Of(target);
    if (data.TargetsNeeded <= 0 || !aim) co_return;
    const float second = GameManager::oneSecond;
    TargetingLine::Create(from->Owner(), data.IsAttacking)->PointAt(aim->Owner(), second * 0.5f);
    co_yield second * 0.4f;
    if (aim) aim->SetHighlightColor(data.IsAttacking ? "red" : "purple");
    co_yield second * 0.6f;
    if (aim) aim->SetHighlightColor("auto");
}

bool IsLine(const SceneObject& object) { return object.name.find("Targeting") != std::string::npos; }

}  // namespace

// It exists at once, so that letting go counts as aiming.
void CardObject::StartTargetingLines() {
    Gameplay::Instance()->BlockPopups(0.5f);
    Dragger().SetEnabled(false);
    SceneObject* line = &TargetingLine::Create(Owner(), GameModel::Data().IsAttacking)->Owner();
    CurrentTargetingLine = line;
    line->SetActive(false);
    CoroutineManager::Start(ShowLater(line), Ref(line));
}

bool CardObject::HasTargetingLine() const {
    for (const SceneObject* child : Owner().Children())
        if (IsLine(*child)) return true;
    return false;
}

void CardObject::RemoveTargetingLines() {
    for (SceneObject* child : std::vector(Owner().Children()))
        if (IsLine(*child)) World::Get().DestroyNow(child);
}

void CardObject::RemoveCurrentTargetingLine() {
    if (CurrentTargetingLine) World::Get().DestroyNow(CurrentTargetingLine.Get());
}

void CardObject::UnhighlightTargetedCards() {
    for (const Card target : CardList(_targetList)) target->HighlightCard(false);
    _targetList.Clear();
}

void CardObject::PointAt(Card target) {
    CardObject* aim = Of(target);
    if (!aim) return;
    const bool isAttack = GameModel::Data().IsAttacking;
    for (CardObject* object : {this, aim}) {
        object->cardScript->HighlightCard(true);  // the match puts it out again
        object->SetHighlightColor(isAttack ? "red" : "purple");
    }
    TargetingLine::Create(Owner(), isAttack)->PointAt(aim->Owner(), GameManager::oneSecond * 0.5f);
}

void CardObject::CreateDelayedTargetingLine(Card target) {
    CoroutineManager::Start(PointLater(this, target), Ref(this));
}
