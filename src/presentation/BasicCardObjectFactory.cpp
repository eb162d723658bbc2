#include "presentation/BasicCardObjectFactory.h"

#include "core/base/CoroutineManager.h"
#include "engine/scene/World.h"
#include "engine/scenes/Scenes.h"
#include "presentation/BasicCard.h"
#include "presentation/FaceLayout.h"
#include "tween/sTween.h"

using namespace engine;

void BasicCardObjectFactory::OnStart() {
    instance = this;
    World::Get().Keep(Owner());
    Scenes::Changed().Add(Ref(this), [](const std::string&) {
        for (const Object& object : created) World::Get().Destroy(object.Get());
        created.clear();
    });
    FaceLayout::Warm();
    CoroutineManager::Start(Factory(), Ref(this));
}

Routine BasicCardObjectFactory::Factory() {
    while (Scenes::ActiveName() == "Preloader") co_yield 1;
    isReady = true;
    co_yield 10;
    for (;;) {
        if (pool.size() < MAX_OBJECTS_IN_POOL) {
            SceneObject* made = Make(&Owner());
            made->SetActive(false);
            pool.push_back(made);
        }
        for (int i = 0; i < 3; ++i) co_yield NextFrame;
        if (pool.size() == MAX_OBJECTS_IN_POOL) co_yield 1;
    }
}

SceneObject* BasicCardObjectFactory::Make(SceneObject* parent) {
    SceneObject* made = Instantiate("BasicCard", parent);
    if (addDrag) addDrag(*made)->SetEnabled(false);
    return made;
}

SceneObject* BasicCardObjectFactory::GetObject(bool isDragable) {
    SceneObject* object = nullptr;
    if (BasicCardObjectFactory* factory = Instance()) {
        while (!object && !factory->pool.empty()) {
            object = factory->pool.front().Get();
            factory->pool.pop_front();
        }
    }
    if (object) {
        object->SetParent(nullptr);
        object->SetActive(true);
    } else {
        object = Make(nullptr);
    }
    if (addDrag) addDrag(*object)->SetEnabled(isDragable);
    created.emplace_back(object);
    return object;
}

void BasicCardObjectFactory::Forget(const SceneObject* object) {
    std::erase_if(created, [object](const Object& one) { return !one || one == object; });
}

void BasicCardObjectFactory::DeleteObject(SceneObject* object) {
    Forget(object);
    World::Get().Destroy(object);
}

void BasicCardObjectFactory::RecycleObject(SceneObject* object) {
    if (!object) return;
    Forget(object);
    BasicCardObjectFactory* factory = Instance();
    auto* card = object->Get<BasicCard>();
    if (!card || !factory || !factory->isReady || factory->pool.size() >= MAX_OBJECTS_IN_POOL ||
        (isDragged && isDragged(*object)))
        return World::Get().Destroy(object);
    sTween::stop(object);
    card->ResetForPool();
    object->SetActive(false);
    object->SetParent(&factory->Owner());
    object->transform.SetLocalPosition({0, 0, 0});
    object->transform.SetLocalRotation({1, 0, 0, 0});
    object->transform.SetLocalScale({1, 1, 1});
    factory->pool.emplace_back(object);
}
