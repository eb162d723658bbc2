#include <cstdio>
#include <string>

#include "GameLayers.h"
#include "engine/scenefile/Scenes.h"
#include "engine/ui/Driver.h"

// scenecheck                                   lists the mistakes of all scenes and templates; fails if there are any
// scenecheck SCENE FILE.png [WIDTH HEIGHT]     takes a picture of a scene, one second after it opened
int main(int count, char** arguments) {
    using namespace engine;
    try {
        if (count >= 3) {
            const int width = count > 4 ? std::stoi(arguments[3]) : 1920,
                      height = count > 4 ? std::stoi(arguments[4]) : 1080;
            Driver driver(width, height);
            RegisterGameLayers();
            driver.Load(arguments[1]);
            driver.Wait(1);
            driver.SavePicture(arguments[2]);
            return 0;
        }
        Driver driver;
        RegisterGameLayers();
        int mistakes = 0;
        const auto report = [&](const std::vector<std::string>& found) {
            for (const std::string& mistake : found) std::printf("%s\n", mistake.c_str());
            mistakes += int(found.size());
        };
        report(Scenes::CheckStyles());
        for (const std::string& name : Scenes::Names()) report(Scenes::Check(name));
        for (const std::string& name : Scenes::TemplateNames()) report(Scenes::CheckTemplate(name));
        std::printf("%d mistakes in %zu scenes and %zu templates\n", mistakes, Scenes::Names().size(),
                    Scenes::TemplateNames().size());
        return mistakes ? 1 : 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
