#pragma once
#include "engine/ui/Pointer.h"

// A creature beside the board: idles, walks along the patrol points of its place, and answers a tap.
class PetController : public engine::Component {
public:
    // Puts the pet of that number under the object, once its picture is here; without one, that is logged.
    static void Load(int number, engine::SceneObject& parent);

    float idleTime = 10, moveTime = 30, idleRandomRange = 5;  // seconds until the next trick and walk, and their spread
    float speed = 3;

    void PlayHit();
    bool IsIdle() const { return clip == Clip::Idle || clip == Clip::Trick; }
    bool IsWalking() const { return clip == Clip::Walk; }

    void OnStart() override;
    void OnFrame(float seconds) override;
    void OnPointerClick(engine::PointerEvent&) override { PlayHit(); }
    static void Describe(engine::Type<PetController>&) {}

private:
    enum class Clip { Idle, Trick, Walk, Hit };
    void Play(Clip next);
    void Pose();
    void Walk(float seconds);

    Clip clip = Clip::Idle;
    float clipAge = 0, idleRandom = 0, idleCounter = 0, moveCounter = 0;
    int hit = 0;  // which of the reactions
    engine::Ref<engine::SceneObject> paths;
    size_t nextPath = 0;
};
