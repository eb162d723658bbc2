#include "matchscreen/CardObjectFactory.h"

#include "core/base/CoroutineManager.h"
#include "engine/scene/World.h"
#include "engine/scenes/Scenes.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/UIDragCard.h"

using namespace engine;

SceneObject* CardObjectFactory::Make(SceneObject* parent) {
    SceneObject* card = Instantiate("Card", parent);
    card->Get<UIDragCard>()->SetEnabled(false);
    return card;
}

void CardObjectFactory::OnStart() {
    if (instance) return World::Get().Destroy(&Owner());  // from an earlier visit
    instance = this;
    World::Get().Keep(Owner());
    CoroutineManager::Start(Factory(), Ref(this));
}

SceneObject* CardObjectFactory::GetObject() {
    if (!instance || instance->pool.empty()) {
        if (instance) instance->stall = true;
        return Make(nullptr);
    }
    SceneObject* card = instance->pool.front().Get();
    instance->pool.pop_front();
    instance->stall = true;
    card->SetParent(nullptr, false);
    card->SetActive(true);
    return card;
}

Routine CardObjectFactory::Factory() {
    co_yield 8;
    for (;;) {
        if (pool.size() < MAX_OBJECTS_IN_POOL) {
            SceneObject* card = Make(&Owner());
            card->SetActive(false);
            pool.emplace_back(card);
        }
        for (int i = 0; i < 3; ++i) co_yield NextFrame;
        if (Gameplay::Instance()) co_yield 1;
        if (pool.size() >= MAX_OBJECTS_IN_POOL || std::exchange(stall, false)) co_yield 1;
    }
}
