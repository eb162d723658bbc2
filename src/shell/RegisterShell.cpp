#include "shell/RegisterShell.h"

#include "engine/scene/World.h"
#include "engine/scenefile/Scenes.h"
#include "shell/Header.h"
#include "shell/MessageBoxes.h"
#include "shell/Notifications.h"
#include "shell/Speech.h"
#include "shell/Spinner.h"

void RegisterShell() {
    using engine::ComponentType;
#define REGISTER(type) ComponentType::Register<type>(#type)
    REGISTER(Header);
    REGISTER(MessageBoxes);
    REGISTER(Notifications);
    REGISTER(Speech);
    REGISTER(SpeechPanel);
    REGISTER(Spinner);
#undef REGISTER
    static const engine::Subscription sceneChanges = engine::Scenes::Changed().Add([](const std::string&) {
        if (engine::World::Get().FindAll<Header>().empty()) Header::Create();
    });
}
