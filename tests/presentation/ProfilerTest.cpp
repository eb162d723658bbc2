/*
 * Starts both profiling runs in turn on one ProfilerTests object and follows each through its
 * message text.
 */
#include <doctest/doctest.h>

#include "GameLayers.h"
#include "engine/scene/World.h"
#include "engine/ui/Driver.h"
#include "presentation/ProfilerTests.h"

TEST_CASE("The timing scene measures both runs") {
    engine::Driver driver(640, 360);
    RegisterGameLayers();
    auto* object = engine::SceneObject::Create("Timing");
    auto* tests = object->Add<ProfilerTests>();
    tests->message = object->Add<engine::Text>();
    driver.Wait(0.1);
    CHECK(tests->message->text.empty());
    for (auto run : {&ProfilerTests::ProfileSetCard, &ProfilerTests::ProfileAITime}) {
        (tests->*run)();
        CHECK(tests->message->text == "Running test...");
        // The next run reuses this object and its message, so the current one has to end within
        // these 3 seconds.
        driver.Wait(3);
        CHECK(tests->message->text.starts_with("Finished in "));
    }
}
