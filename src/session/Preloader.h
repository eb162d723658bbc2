#pragma once
#include "core/base/Routine.h"
#include "engine/scene/SceneObject.h"

// The first scene: brings settings and caches of older versions up to date, then fades to the next one.
class Preloader : public engine::Component {
public:
    engine::Ref<engine::SceneObject> fadeOut;  // carries the FadeOutScene; inactive until then

    // Asks the server every two seconds whether it is there, until it is: Session::hasInternet.
    static void CheckInternet();

    void OnStart() override;
    static void Describe(engine::Type<Preloader>& type);

private:
    Routine _Start();
};
