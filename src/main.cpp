#include <cstdio>
#include <exception>
#include <filesystem>

#include "cardsets/CardSets.h"
#include "core/RegisterCore.h"
#include "core/base/CoroutineManager.h"
#include "engine/App.h"
#include "engine/base/Files.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Scenes.h"
#include "presentation/RegisterPresentation.h"

int main(int count, char** arguments) {
    using namespace engine;
    try {
        App& app = App::Get();
        app.Open({.width = 1600, .height = 900});
        Interface::Install();
        RegisterCore();
        LoadCardSets();
        RegisterPresentation();
        // Run from the sources, a scene file that is saved shows at once.
        if (std::filesystem::exists(Files::DataFolder().parent_path() / "CMakeLists.txt")) Scenes::WatchFiles();
        if (!Scenes::Load(count > 1 ? arguments[1] : "Demo")) return 1;
        app.Run();
        CoroutineManager::StopAll();
        app.Close();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
