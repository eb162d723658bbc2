/*
 * Checks the easing curves and the tweens by stepping a held clock, so each expected place can be
 * worked out from the seconds passed. A test starts tweens on the fixture's object, calls Frame
 * with chosen steps and then reads the transform, the colours or what the listener heard. The
 * easing functions come first, then moves, turns, scales, fades and looks, with stopping and
 * looping among them. The last test measures real time and is built only with NDEBUG.
 */
#include "tween/sTween.h"

#include <doctest/doctest.h>

#include <algorithm>
#include <chrono>

#include "core/base/CoroutineManager.h"
#include "engine/Collider.h"
#include "engine/base/Clock.h"
#include "engine/text/TextMesh.h"

using engine::clerp;
using engine::Clock;
using engine::EasingFunction;
using engine::GetEasingFunction;
using engine::punch;
using engine::SceneObject;
using engine::World;
using Kind = sTween::FunctionType;
using Vec = glm::vec3;

namespace {

// Collects the messages that tweens send. It appends instead of replacing, so a message that came
// twice would read "donedone" and fail the comparison.
class Listener : public engine::Component {
public:
    std::string heard;
    void OnDone(std::string parameter) { heard += parameter; }
    // Makes OnDone known by its name, which is how a tween's message refers to it.
    static void Describe(engine::Type<Listener>& type) { CALL(OnDone); }
};

// Gives each test a fresh object. The order of the members matters: listener and at are
// initialized from object.
struct Scene : engine::HeldClock {
    SceneObject* object = SceneObject::Create("card");
    Listener* listener = object->Add<Listener>();
    engine::Transform& at = object->transform;
    sTween::Message done{"OnDone", std::string("done")};

    // Clears the world, so that objects and their tweens don't live on into the next test.
    ~Scene() { World::Get().Reset(); }
    void Frame(float seconds = 0.25f, int count = 1) {
        for (int i = 0; i < count; ++i) {
            // The clock goes first, so the world's frame already sees the new time.
            HeldClock::Frame(seconds);
            World::Get().Frame(seconds);
        }
    }
};

bool Near(const Vec& a, const Vec& b) { return glm::distance(a, b) < 1e-4f; }
bool Faces(const engine::Transform& transform, const Vec& angles) {
    // A quaternion and its negative are the same rotation, so only the size of the dot product
    // counts.
    return std::abs(glm::dot(transform.LocalRotation(), engine::FromEuler(angles))) > 0.99999f;
}

}  // namespace

TEST_CASE("every curve runs from start to end, and the lively ones leave the straight way") {
    for (int i = 0; i < 27; ++i) {
        const EasingFunction curve = GetEasingFunction(EasingType(i));
        // The exponential curves miss their ends by 1/1024 of the way. From 2 to 4 that is about
        // 0.00195, just inside the tolerance.
        CHECK(std::abs(curve(2, 4, 0) - 2) < 0.0021f);
        CHECK(std::abs(curve(2, 4, 1) - 4) < 0.0021f);
    }
    CHECK((GetEasingFunction(EasingType(27)) == nullptr));

    // Values of 1.5 show which curves stop at the end: easeInQuad runs on to 2.25, while linear
    // stays at 1.
    const std::tuple<EasingType, float, float> values[] = {
        {EasingType::easeInQuad, 1.5f, 2.25f},
        {EasingType::easeOutCubic, 0.5f, 0.875f},
        {EasingType::easeInOutQuart, 0.75f, 0.96875f},
        {EasingType::easeInOutSine, 0.25f, 0.1464466f},
        {EasingType::easeInExpo, 0, 0.0009765625f},
        {EasingType::easeOutExpo, 1, 1 - 0.0009765625f},
        {EasingType::easeInOutExpo, 0.75f, 0.984375f},
        {EasingType::easeOutCirc, 0.5f, 0.8660254f},
        {EasingType::linear, 1.5f, 1},
        {EasingType::spring, 0.5f, 1.0510f},
        {EasingType::bounce, 0.5f, 0.765625f},
        {EasingType::easeInBack, 0.5f, -0.0876975f},
        {EasingType::easeOutBack, 0.5f, 1.0876975f},
        {EasingType::easeInOutBack, 0.25f, -0.0996818f},
    };
    for (const auto& [easing, value, expected] : values)
        CHECK(GetEasingFunction(easing)(0, 1, value) == doctest::Approx(expected).epsilon(0.0005));
    // The shorter way from 350 to 10 is 20 degrees up, so the middle is 360, which is not wrapped
    // to 0. The other way round goes from 10 down to -10, with 0 in the middle.
    CHECK(clerp(350, 10, 0.5f) == 360);
    CHECK(clerp(10, 350, 0.5f) == 0);
    CHECK(punch(1, 0.075f) == doctest::Approx(0.5946f).epsilon(0.001));
    CHECK(punch(5, 1) == 0);
}

TEST_CASE_FIXTURE(Scene, "a move eases to its exact target and says so once") {
    sTween::moveTo(object, {.xr = 1, .yg = 2, .zb = 3, .onComplete = done});
    // Without a named transition the move is cubic, easing in and out over one second: 4 * 0.25^3
    // = 0.0625 after the first quarter, and 1 - 0.0625 = 0.9375 after the third.
    for (const float way : {0.0625f, 0.5f, 0.9375f, 1.0f}) {
        CHECK(sTween::IsMoving(object));
        CHECK(listener->heard.empty());
        Frame();
        CHECK(Near(at.LocalPosition(), way * Vec(1, 2, 3)));
    }
    CHECK_FALSE(sTween::IsMoving(object));
    // The message may come a frame after the last step, so the test grants one more.
    Frame();
    CHECK(listener->heard == "done");
}

TEST_CASE_FIXTURE(Scene, "a newer move takes over from where the object is, once its delay is over") {
    sTween::moveTo(object, {.transition = EasingType::linear, .xr = 8, .onComplete = done});
    sTween::moveTo(object, {.delay = 0.5f, .transition = EasingType::linear, .xr = 0, .yg = 4});
    sTween::scaleTo(object, 2, 0, Vec(3));
    Frame(0.2f, 2);
    CHECK(at.LocalPosition().x == doctest::Approx(3.2f));
    // The second move starts at 5.6 and has done a fifth of its way to 0, so x is 5.6 * 0.8 = 4.48
    // and y is 4 * 0.2 = 0.8.
    Frame(0.3f);  // the first goes on to 5.6, then the second has 0.2 seconds
    CHECK(Near(at.LocalPosition(), Vec(5.6f * 0.8f, 0.8f, 0)));
    // These are the newer move and the scaling. The first move was replaced, so its message must
    // never come.
    CHECK(sTween::tweenCount(object) == 2);
    Frame(1);
    CHECK(Near(at.LocalPosition(), Vec(0, 4, 0)));
    CHECK(listener->heard.empty());
}

TEST_CASE_FIXTURE(Scene, "a tween that would change nothing is not made") {
    at.SetLocalPosition(Vec(1, 2, 3));
    sTween::moveTo(object, 1, 0, 1, 2, 3);
    sTween::rotateTo(object, 1, 0, 0, 0, 0);
    // Two whole turns end where they began, so this counts as no change.
    sTween::rotateTo(object, 1, 0, 0, 720, 0);
    sTween::scaleTo(object, 1, 0, 1, 1, 1);
    CHECK_FALSE(sTween::IsMoving(object));
    // With no time to take, the object is placed inside the call and no tween is left behind.
    sTween::moveTo(object, 0, 0, 4, 5, 6);
    CHECK(at.LocalPosition() == Vec(4, 5, 6));
    CHECK_FALSE(sTween::IsMoving(object));

    sTween::moveTo(nullptr, 1, 0, 1, 2, 3);
    sTween::stop(nullptr);
    CHECK_FALSE(sTween::IsMoving(nullptr));
}

TEST_CASE_FIXTURE(Scene, "turning takes the shorter way round") {
    at.SetLocalEuler(Vec(0, 10, 0));
    sTween::rotateTo(object, 1, 0, 0, 350, 0, EasingType::linear);
    Frame(0.5f);
    CHECK(Faces(at, Vec(0, 0, 0)));
    // The target is kept as -10 instead of 350, so the way from 10 leads through 0.
    CHECK(sTween::GetRotatingTo(object).y == doctest::Approx(-10));
    Frame(0.5f);
    CHECK(Faces(at, Vec(0, 350, 0)));

    at.SetLocalEuler(Vec(0));
    // rotateBy counts in whole turns: -0.5 is -180 degrees, which faces the same way as 180.
    sTween::rotateBy(object, 0.5f, 0, 0, 0, -0.5f);
    Frame(0.25f, 2);
    CHECK(Faces(at, Vec(0, 0, 180)));
}

TEST_CASE_FIXTURE(Scene, "relative, reverse and world tweens end where they should") {
    SceneObject* parent = SceneObject::Create("parent");
    parent->transform.SetPosition(Vec(10, 0, 0));
    // The object keeps its local position, so it now stands at 10 in the world.
    object->SetParent(parent, false);

    sTween::moveBy(object, 1, 0, {}, 1, {});
    Frame(0.5f);
    at.SetLocalPosition(at.LocalPosition() + Vec(5, 0, 0));  // others may move it too
    Frame(0.5f);
    // A relative move adds its steps to wherever the object is, so the 5 put in halfway is kept.
    CHECK(Near(at.LocalPosition(), Vec(5, 1, 0)));

    // World 11 under a parent at 10 is local 1. The axes that aren't named stay as they are.
    sTween::moveToWorld(object, {.xr = 11});
    Frame(1);
    CHECK(Near(at.LocalPosition(), Vec(1, 1, 0)));

    // Starts at 3 and runs back to where the object was, at 1, so it is at 2 halfway.
    sTween::moveFrom(object, {.transition = EasingType::linear, .xr = 3});
    Frame(0.5f);
    CHECK(Near(at.LocalPosition(), Vec(2, 1, 0)));
    Frame(0.5f);
    CHECK(Near(at.LocalPosition(), Vec(1, 1, 0)));

    sTween::scaleBy(object, {.xr = 2});
    Frame(1);
    CHECK(at.LocalScale() == Vec(2, 1, 1));
    sTween::scaleTo(object, 1, 0, Vec(0));
    Frame(1);
    // A scale of zero ends at 0.001 on each axis instead.
    CHECK(at.LocalScale() == Vec(0.001f));

    sTween::moveToBezier(object, {.transition = EasingType::linear, .beziers = {Vec(2, 1, 0), Vec(2, 3, 0)}});
    // The first frame only sets out. After it each of the two legs takes half a second.
    Frame(0.25f);
    CHECK(Near(at.LocalPosition(), Vec(1, 1, 0)));
    Frame(0.25f, 2);
    CHECK(Near(at.LocalPosition(), Vec(2, 1, 0)));
    Frame(0.25f, 2);
    CHECK(Near(at.LocalPosition(), Vec(2, 3, 0)));
    CHECK_FALSE(sTween::IsMoving(object));
}

TEST_CASE_FIXTURE(Scene, "fast-forwarding finishes a tween inside the call") {
    sTween::moveTo(object, {.time = 0.5f, .xr = 1, .onComplete = done});
    sTween::shake(object, {.time = 1, .yg = 1});
    // Two seconds are more than the move's half, so it ends here and its message arrives without a
    // frame.
    sTween::Simulate(object, 2);
    CHECK(at.LocalPosition().x == 1);
    CHECK(listener->heard == "done");
    CHECK(sTween::tweenCount(object) == 1);  // the shake keeps its own pace
    Frame(0.25f, 3);
    CHECK(sTween::IsMoving(object));
    Frame(0.25f);
    CHECK(Near(at.LocalPosition(), Vec(1, 0, 0)));
    CHECK_FALSE(sTween::IsMoving(object));
}

TEST_CASE_FIXTURE(Scene, "a stopped tween leaves the object to whoever places it next") {
    sTween::shake(object, {.xr = 1, .onComplete = done});
    sTween::punchScale(object, {.yg = 1, .onComplete = done});
    sTween::punchRotation(object, {.zb = 0.25f, .onComplete = done});
    Frame(0.1f, 2);
    CHECK(at.LocalPosition().x != 0);
    CHECK(at.LocalScale().y != 1);
    sTween::stop(object);
    CHECK_FALSE(sTween::IsMoving(object));
    // Stopping takes back what shaking and punching had added, so the object is at rest again.
    CHECK(at.LocalPosition() == Vec(0));
    CHECK(at.LocalScale() == Vec(1));
    CHECK(Faces(at, Vec(0)));
    at.SetLocalPosition(Vec(7));
    // Two seconds are longer than the tweens would have run. One that was still alive would pull
    // the object away from 7.
    Frame(0.1f, 20);
    CHECK(at.LocalPosition() == Vec(7));
    CHECK(listener->heard.empty());
}

TEST_CASE_FIXTURE(Scene, "a fade changes the alpha alone, and ends at once without a renderer") {
    sTween::fadeTo(object, 5, 0, 0, EasingType::linear, "OnDone", std::string("none"));
    // The fade was to take five seconds, but with nothing to colour it ends in the first frame and
    // still sends its message.
    Frame();
    CHECK_FALSE(sTween::IsMoving(object));
    CHECK(listener->heard == "none");

    auto* renderer = object->Add<engine::QuadRenderer>();
    renderer->OwnMaterial().color = {0.1f, 0.2f, 0.3f, 1};
    sTween::fadeTo(object, 1, 0, 0.5f);
    Frame(0.5f);
    CHECK(renderer->OwnMaterial().color == engine::Color{0.1f, 0.2f, 0.3f, 0.75f});
    Frame(0.5f);
    CHECK(renderer->OwnMaterial().color.a == 0.5f);

    auto* words = SceneObject::Create("words")->Add<engine::TextMesh>();
    sTween::fadeTo(&words->Owner(), 1, 0, 0);
    Frame(0.25f);
    // A quarter of the time takes away a quarter of the alpha, so a fade without a named easing is
    // linear.
    CHECK(words->color.a == 0.75f);

    sTween::colorTo(object, {.yg = 1});
    Frame(0.5f, 3);
    // Red and blue weren't named and go to 0, unlike the unnamed axes of a move. The alpha keeps
    // the 0.5 from the fade.
    CHECK(renderer->OwnMaterial().color == engine::Color{0, 1, 0, 0.5f});
}

TEST_CASE_FIXTURE(Scene, "a look turns only the allowed axes and tells its end when it has turned") {
    // The target is as far up as it is to the side, but only y may turn, so the result is a plain
    // 90 degrees.
    sTween::lookTo(object, {.lookAt = Vec(5, 5, 0), .axis = sTween::AxisType::y, .onComplete = done});
    Frame();
    CHECK(Faces(at, Vec(0)));
    CHECK(sTween::IsMoving(object));
    Frame(0.5f, 2);
    CHECK(Faces(at, Vec(0, 90, 0)));
    CHECK(listener->heard == "done");
}

TEST_CASE_FIXTURE(Scene, "a body does not move by itself while a tween moves it") {
    auto* body = object->Add<engine::RigidBody>();
    sTween::moveTo(object, 1, 0, 1, 0, 0);
    Frame();
    CHECK(body->kinematic);
    sTween::stop(object);
    // The body was free before the move, and stopping has to make it so again.
    CHECK_FALSE(body->kinematic);
}

TEST_CASE_FIXTURE(Scene, "a swinging tween goes there and back until it is stopped") {
    sTween::moveTo(object, {.transition = EasingType::linear, .xr = 4, .loopType = sTween::LoopType::pingPong});
    Frame(0.5f, 2);
    CHECK(at.LocalPosition().x == 4);
    Frame(0.25f);
    CHECK(at.LocalPosition().x == 3);
    // One more second brings it from 3 down to 0 and a quarter of the way up again, to 1.
    Frame(0.25f, 4);
    CHECK(at.LocalPosition().x == 1);
}

#ifdef NDEBUG  // the bar is for what players run
static Routine Forever() {
    // Never ends by itself, so the test that starts it has to call StopAll.
    for (;;) co_yield NextFrame;
}

TEST_CASE_FIXTURE(Scene, "a thousand routines and a thousand tweens cost less than a millisecond a frame") {
    for (int i = 0; i < 1000; ++i) {
        CoroutineManager::Start(Forever());
        object = SceneObject::Create("mover");
        // Each move takes 100 seconds and the loop below covers about 1.6, so none finishes early
        // and makes the later frames cheaper.
        sTween::moveTo(object, 100, 0, 1, 2, 3);
    }
    std::vector<double> milliseconds;
    for (int i = 0; i < 101; ++i) {
        const auto start = std::chrono::steady_clock::now();
        Clock::BeginFrame(0.016);
        CoroutineManager::Update();
        World::Get().Frame(0.016f);
        const std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        milliseconds.push_back(taken.count());
    }
    // Puts the median of the 101 frames at index 50, so a single slow frame doesn't decide the
    // result.
    std::ranges::nth_element(milliseconds, milliseconds.begin() + 50);
    MESSAGE("one frame: ", milliseconds[50], " ms");
    CHECK(milliseconds[50] < 1);
    // Proves that the tweens really ran, seen at the last object made.
    CHECK(object->transform.LocalPosition().x > 0);
    CoroutineManager::StopAll();
}
#endif
