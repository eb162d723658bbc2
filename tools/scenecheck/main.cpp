#include <cstdio>
#include <string>

#include "../Options.h"
#include "GameLayers.h"
#include "core/ui/UIDensity.h"
#include "engine/base/Localization.h"
#include "engine/scenes/Scenes.h"
#include "engine/ui/Driver.h"

constexpr const char* USAGE =
    "scenecheck\n"
    "  lists the mistakes of all scenes and templates; fails if there are any\n"
    "scenecheck SCENE FILE.png [WIDTH HEIGHT] [--language NAME] [--compact]\n"
    "  takes a picture of a scene, one second after it opened; a language's name is such as German;\n"
    "  --compact lays it out as on a small screen\n";

int main(int count, char** arguments) {
    using namespace engine;
    try {
        const Options options(count, arguments, USAGE);
        const std::vector<std::string>& words = options.words;
        if (words.size() == 1 || words.size() == 3 || words.size() > 4) return std::fprintf(stderr, "%s", USAGE), 2;
        if (!words.empty()) {
            const int width = words.size() > 2 ? std::stoi(words[2]) : 1920,
                      height = words.size() > 2 ? std::stoi(words[3]) : 1080;
            if (options.Has("language") && !Localization::SetLanguageByName(options.Get("language")))
                throw std::invalid_argument("There is no language " + options.Get("language"));
            if (options.Has("compact")) UIDensity::SetOverride(UIDensityMode::Compact);
            Driver driver(width, height);
            RegisterGameLayers();
            driver.Load(words[0]);
            driver.Wait(1);
            driver.SavePicture(words[1]);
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
