#include <doctest/doctest.h>

#include "GameLayers.h"
#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "engine/ui/Driver.h"
#include "modes/WorldEnvironment.h"

using namespace engine;

TEST_CASE("Flocks and clouds come and go for hours, and rain keeps new clouds away") {
    Driver driver(64, 36);
    RegisterGameLayers();
    Random::Seed(7);
    SceneObject::Create("Sky")->Add<WorldEnvironment>();
    World& world = World::Get();
    size_t mostBirds = 0;
    int showers = 0, cloudsBefore = 0;
    bool wasRaining = false;
    for (int step = 0; step < 40000; ++step) {
        world.Frame(0.1f);
        const bool rains = WorldEnvironment::raining;
        const int clouds = int(world.FindAll<Cloud>().size());
        if (rains && wasRaining) CHECK(clouds <= cloudsBefore);
        if (rains && !wasRaining) ++showers;
        wasRaining = rains;
        cloudsBefore = clouds;
        if (step % 50) continue;
        CHECK(clouds == WorldEnvironment::numberOfClouds);
        mostBirds = std::max(mostBirds, world.FindAll<FollowBird>().size());
        for (const FollowBird* bird : world.FindAll<FollowBird>()) {
            const glm::vec3 place = bird->GetTransform().LocalPosition();
            REQUIRE(std::abs(place.x) < 160);  // and a number
        }
    }
    CHECK(showers > 3);
    CHECK(mostBirds > 1);
    CHECK(mostBirds < 90);
}
