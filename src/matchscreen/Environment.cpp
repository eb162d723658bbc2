#include "matchscreen/Environment.h"

void Environment::OnFrame(float) {
    if (shown == curEnvironment) return;
    shown = curEnvironment;
    for (engine::SceneObject* weather : Owner().Children()) weather->SetActive(weather->name == std::to_string(shown));
}
