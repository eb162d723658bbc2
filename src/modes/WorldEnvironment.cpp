/*
 * Runs the sky: three timers start flocks, clouds and changes of weather, while the light on the
 * land follows the weather a little each frame. Once made, clouds and birds move themselves and
 * destroy their own objects when they leave. Clouds and environment share the static raining and
 * numberOfClouds, which is why OnStart resets both. The count sets the pause before the next
 * cloud, and a cloud that drifts out lowers it. A follower needs Join before its first frame,
 * because without a leader it destroys itself.
 */
#include "modes/WorldEnvironment.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"

using namespace engine;

namespace {

constexpr float BIRD_HEIGHT = 100, CLOUD_HEIGHT = 120, EDGE = 150;

// Turns a direction of the ground towards another by so many degrees at most.
glm::vec3 Turned(const glm::vec3& from, const glm::vec3& to, float most) {
    // The signed angle about the vertical axis. From (0, 0, 1) to (1, 0, 0) it is atan2(1, 0) = 90
    // degrees; with most = 5 only 5 of them are turned.
    const float angle = glm::degrees(std::atan2(from.z * to.x - from.x * to.z, glm::dot(from, to)));
    return FromEuler({0, std::clamp(angle, -most, most), 0}) * from;
}

}  // namespace

// --- the sky ---

bool WorldEnvironment::Timer::IsDue(float seconds) {
    // A next of 0 is due at once. Time beyond next is dropped, and next itself stays as it is, so
    // the caller sets a new one or the old interval repeats.
    if (passed < next) passed += seconds;
    if (passed < next) return false;
    passed = 0;
    return true;
}

void WorldEnvironment::OnStart() {
    raining = false;
    numberOfClouds = 0;
    // The clouds' timer keeps its next of 0, so the first cloud doesn't wait.
    birds.next = float(Random::Range(10, 50));
    weather.next = float(Random::Range(0, 300));
}

void WorldEnvironment::OnFrame(float seconds) {
    if (enableRain && weather.IsDue(seconds)) ChangeWeather();
    UpdateLight(seconds);
    if (enableBirds && birds.IsDue(seconds)) {
        birds.next = float(Random::Range(10, 180));
        MakeFlock();
    }
    if (enableClouds && clouds.IsDue(seconds)) {
        // Five to ten seconds for each cloud in the sky, so six of them mean 30 to 60. The pause
        // is set before the new cloud is counted: the first one leaves a pause of 0 and a second
        // follows in the next frame. In the rain the timer just looks again every 20 seconds.
        clouds.next = raining ? 20 : numberOfClouds ? float(Random::Range(5 * numberOfClouds, 10 * numberOfClouds)) : 0;
        if (!raining) MakeCloud();
    }
}

void WorldEnvironment::ChangeWeather() {
    raining = !raining;
    weather.next = float(raining ? Random::Range(60, 120) : Random::Range(300, 600));
    if (!raining) {
        World::Get().Destroy(rain.Get());
        return;
    }
    rain = Instantiate("rain", &Owner());
    // The clouds only stop emitting. Their objects drift on and still lower numberOfClouds at the
    // edge, so the list can be dropped here.
    for (const auto& cloud : cloudsList)
        if (cloud) cloud->Get<ParticleSystem>()->Stop();
    cloudsList.clear();
}

void WorldEnvironment::UpdateLight(float seconds) {
    constexpr float DARKEST = 100 / 255.f, DIMMING = 30 / 255.f, CLEARING = 60 / 255.f;  // a second
    // From full light to the darkest takes (255 - 100) / 30, about 5 seconds, and the way back
    // about 2.6. At either end max and min return the limit itself, so the comparison below is
    // exact and the materials are left alone.
    const float wanted =
        raining ? std::max(DARKEST, light - DIMMING * seconds) : std::min(1.f, light + CLEARING * seconds);
    if (wanted == light) return;
    light = wanted;
    for (const auto& ground : land)
        if (ground) ground->OwnMaterial().color = {light, light, light, 1};
}

SceneObject* WorldEnvironment::Make(const char* name, const glm::vec3& place) {
    SceneObject* made = Instantiate(name, &Owner());
    made->transform.SetLocalPosition(place);
    return made;
}

void WorldEnvironment::MakeCloud() {
    const char* name = Random::Range(0, 2) ? "FlyingCloud2" : "FlyingCloud3";
    // Clouds that have gone leave empty references; without this the list would grow until the
    // next rain.
    std::erase_if(cloudsList, [](const auto& cloud) { return !cloud; });
    cloudsList.emplace_back(Make(name, {-EDGE, CLOUD_HEIGHT, float(Random::Range(-90, 100))}));
    ++numberOfClouds;
}

void WorldEnvironment::MakeFlock() {
    const glm::vec3 place(float(Random::Range(-135, 140)), BIRD_HEIGHT, float(Random::Range(-110, 120)));
    // Near a side edge the flock heads inwards. At x = -120 heading is 1, the birds face (-1, 0,
    // -1) and so move towards (1, 0, 1).
    const float heading = place.x < -100 ? 1 : place.x > 100 ? -1 : Random::Range(-1.f, 1.f);
    const glm::quat facing =
        LookRotation(glm::normalize(glm::vec3(-heading, 0, -1)));  // birds fly backwards, so to say
    SceneObject* leader = Make("Bird", place);
    leader->transform.SetLocalRotation(facing);
    const auto follow = [&](glm::vec2 point) {
        SceneObject* bird = Make("FollowingBird", place);
        bird->transform.SetLocalRotation(facing);
        bird->Get<FollowBird>()->Join(*leader->Get<Bird>(), point);
    };
    if (Random::Range(0, 3) == 0) {  // like geese
        const int count = Random::Range(2, 8);
        for (int i = 0; i < count; ++i) {
            // The division is of integers, so birds pair up on both sides: (3, 3), (-3, 3), (6,
            // 6), (-6, 6). A positive second value lies behind the leader, as he moves against his
            // forward axis.
            const float place = 3 * float((i + 2) / 2);
            follow(i == 6 ? glm::vec2(0, 10) : glm::vec2(i % 2 ? -place : place, place));
        }
        return;
    }
    const int count = Random::Range(2, 16);
    std::vector<glm::vec2> taken{{0, 0}};
    for (int i = 0; i < count; ++i) {
        glm::vec2 point{0};
        // Looks for a point at least 4 away from the leader at (0, 0) and the birds already
        // placed. After 100 tries the last point is taken even if it is too close, so a crowded
        // flock can't hang the game.
        for (int tries = 0; tries < 100; ++tries) {
            point = {float(Random::Range(1, count) * (i % 2 ? -1 : 1)), float(Random::Range(1, 3 * count))};
            if (std::ranges::none_of(taken, [&](glm::vec2 other) { return glm::distance(point, other) < 4; })) break;
        }
        taken.push_back(point);
        follow(point);
    }
}

void WorldEnvironment::Describe(Type<WorldEnvironment>& type) {
    FIELD(enableRain);
    FIELD(enableClouds);
    FIELD(enableBirds);
    FIELD(land);
}

// --- clouds ---

void Cloud::OnStart() { speed = Random::Range(1.f, 3.f); }

// At 1 to 3 units a second the 300 from edge to edge take 100 to 300 seconds.
void Cloud::OnFrame(float seconds) {
    Transform& transform = GetTransform();
    transform.SetLocalPosition(transform.LocalPosition() + glm::vec3(speed * seconds, 0, 0));
    if (transform.LocalPosition().x > EDGE) {
        --WorldEnvironment::numberOfClouds;
        World::Get().Destroy(&Owner());
    } else if (auto* mist = Get<ParticleSystem>(); WorldEnvironment::raining && mist->IsEmitting()) {
        mist->Stop();
    }
}

// --- birds ---

bool FlyingBird::Live(float seconds) {
    // The trip is counted only after the three seconds of growth. Past tripDuration the bird
    // shrinks, to about 37 percent in the ten seconds of PARTING, and then goes; outside the map
    // it goes at once.
    constexpr float GROWTH = 3, SIZE = 5, PARTING = 10;
    Transform& transform = GetTransform();
    age += seconds;
    const float size = transform.LocalScale().x;
    if (age < GROWTH && size < SIZE) transform.SetLocalScale(glm::vec3(size * (1 + seconds)));
    if (age >= GROWTH) timeOnTrip += seconds;
    if (timeOnTrip > tripDuration) transform.SetLocalScale(glm::vec3(size / (1 + seconds / 10)));
    // The width swings between 0.56 and 1, about 0.7 seconds a beat. The random delay from Join
    // keeps a flock from beating in step.
    if (age > delayBeforeAnimate)
        if (SceneObject* body = Owner().Child("Body"))  // its wings
            body->transform.SetLocalScale({0.78f + 0.22f * std::sin((age - delayBeforeAnimate) * 9), 1, 1});

    const glm::vec3 place = transform.LocalPosition();
    const bool isOutside = std::abs(place.x) > EDGE || place.z < -120 || place.z > 130;
    if (!isOutside && timeOnTrip <= tripDuration + PARTING) return true;
    World::Get().Destroy(&Owner());
    return false;
}

// Join copies this to the followers while MakeFlock is still running, so it can't wait for the
// first frame.
void Bird::OnCreated() { tripDuration = float(Random::Range(30, 180)); }

void Bird::OnFrame(float seconds) {
    constexpr float TURNING = 3, SPEED = 1;
    if (!Live(seconds)) return;
    Transform& transform = GetTransform();
    // Every three seconds, about half the time, he turns by 15 degrees. Only about one turn in
    // five changes the side, so his path tends to keep curving the same way.
    if (timeOnTrip > 0 && (timeOnDirection += seconds) >= TURNING) {
        timeOnDirection = 0;
        if (Random::Range(0, 10) >= 5) {
            if (Random::Range(0, 10) < 2) lastTurn = !lastTurn;
            transform.Rotate({0, lastTurn ? 15 : -15, 0});
        }
    }
    const glm::vec3 forward = transform.LocalRotation() * glm::vec3(0, 0, 1);
    transform.SetLocalPosition(transform.LocalPosition() - forward * (SPEED * seconds));
}

// The leader must be in place and this bird's rotation set before the call: the first direction is
// read from the rotation, and the position from the leader.
void FollowBird::Join(Bird& leader, glm::vec2 point) {
    leaderBird = &leader.Owner();
    formationPoint = point;
    tripDuration = leader.TripDuration();
    delayBeforeAnimate = Random::Range(0.f, 1.f);
    lastDirectionVector = GetTransform().LocalRotation() * glm::vec3(0, 0, -1);
    GetTransform().SetLocalPosition(TargetPoint());
}

glm::vec3 FollowBird::TargetPoint() const {
    const Transform& leader = leaderBird->transform;
    return leader.LocalPosition() + leader.LocalRotation() * glm::vec3(formationPoint.x, 0, formationPoint.y);
}

void FollowBird::OnFrame(float seconds) {
    if (!leaderBird) return World::Get().Destroy(&Owner());
    if (!Live(seconds)) return;
    Transform& transform = GetTransform();
    const glm::vec3 way = TargetPoint() - transform.LocalPosition();
    const float distance = glm::length(way);
    float speed = 1;
    if (distance > 0.00001f) {
        const glm::vec3 wanted = way / distance;
        // Just fast enough to arrive within this frame, but 3 at most: 0.01 away in a frame of
        // 0.02 seconds gives 0.5. With the target behind it the bird keeps to 1 while it turns
        // round.
        if (glm::dot(wanted, lastDirectionVector) >= 0) speed = std::min(3.f, distance / seconds);
        const bool isOnCourse = glm::dot(wanted, lastDirectionVector) > std::cos(glm::radians(10.f));
        // Within 10 degrees it takes the wanted direction outright; otherwise it turns by 20
        // degrees a second, which is 1 degree in a frame of 0.05.
        lastDirectionVector = isOnCourse ? wanted : Turned(lastDirectionVector, wanted, 20 * seconds);
    }
    transform.SetLocalRotation(LookRotation(-lastDirectionVector));
    transform.SetLocalPosition(transform.LocalPosition() + lastDirectionVector * (speed * seconds));
}
