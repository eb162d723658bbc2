#pragma once
#include <vector>

#include "engine/render/ParticleSystem.h"

// The sky over a map: birds in flocks, clouds that drift from one side to the other, and now and then rain, which dims
// the land. All of it lives in the space of this component's object, 300 units wide and 100 high; scale it to the map.
class WorldEnvironment : public engine::Component {
public:
    bool enableRain = true, enableClouds = true, enableBirds = true;
    std::vector<engine::Ref<engine::PlaneRenderer>> land;  // what the light falls on

    static inline bool raining = false;
    static inline int numberOfClouds = 0;

    void OnStart() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<WorldEnvironment>& type);

private:
    void ChangeWeather();
    void UpdateLight(float seconds);
    void MakeCloud();
    void MakeFlock();
    engine::SceneObject* Make(const char* name, const glm::vec3& place);

    // Seconds since the last one, and when the next one is due.
    struct Timer {
        float passed = 0, next = 0;
        bool IsDue(float seconds);
    };
    Timer birds, clouds, weather;
    engine::Ref<engine::SceneObject> rain;
    std::vector<engine::Ref<engine::SceneObject>> cloudsList;  // made since the last rain
    float light = 1;
};

class Cloud : public engine::Component {
public:
    void OnStart() override;
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<Cloud>&) {}

private:
    float speed = 1;
};

// What leader and followers share: they grow out of the distance, beat their wings, and leave.
class FlyingBird : public engine::Component {
protected:
    // False when it has gone.
    bool Live(float seconds);
    float timeOnTrip = 0, tripDuration = 1000, delayBeforeAnimate = 0;

private:
    float age = 0;
};

// Leads a flock, and turns from time to time.
class Bird : public FlyingBird {
public:
    void OnCreated() override;
    void OnFrame(float seconds) override;
    float TripDuration() const { return tripDuration; }
    static void Describe(engine::Type<Bird>&) {}

private:
    float timeOnDirection = 0;
    bool lastTurn = false;
};

// Keeps its place in the formation of a leader.
class FollowBird : public FlyingBird {
public:
    engine::Ref<engine::SceneObject> leaderBird;
    glm::vec2 formationPoint{0};  // to the leader's right, and along his forward axis
    void Join(Bird& leader, glm::vec2 point);
    void OnFrame(float seconds) override;
    static void Describe(engine::Type<FollowBird>&) {}

private:
    glm::vec3 TargetPoint() const;
    glm::vec3 lastDirectionVector{0, 0, 1};
};
