/*
 * Checks the order of component hooks, the lifetime of objects and the arithmetic of transforms,
 * without opening the app. Teller's hooks append to the global story, and the tests compare that
 * string with the expected order. Time passes only through World::Frame, called with fixed steps.
 * Fresh empties both the world and the story, because each is shared by the tests that use them.
 */
#include <doctest/doctest.h>

#include "engine/base/Log.h"
#include "engine/scene/World.h"

using namespace engine;

namespace {

std::string story;

// Add already runs OnCreated on an active object, before the helper below can set word, so such a
// component writes a bare "created ". On an inactive object creation waits, and the word is there
// in time.
struct Teller : Component {
    std::string word;
    static void Describe(Type<Teller>& type) { CALL(Tell); }
    void Tell(int number) { story += word + std::to_string(number) + " "; }
    void OnCreated() override { story += word + "created "; }
    void OnStart() override { story += word + "start "; }
    void OnFrame(float) override { story += word + "frame "; }
    void OnLateFrame(float) override { story += word + "late "; }
    void OnDisabled() override { story += word + "disabled "; }
    void OnDestroyed() override { story += word + "destroyed "; }
};

struct Thrower : Component {
    void OnFrame(float) override { throw std::runtime_error("broken"); }
};

struct SelfEnder : Component {
    void OnFrame(float) override {
        World::Get().DestroyNow(&Owner());
        // Runs after this component's own destruction, so it touches only the global story and no
        // member.
        story += "after ";
    }
};

// Pulls down what holds it, in the middle of its own end.
struct ParentEnder : Component {
    void OnDisabled() override { World::Get().DestroyNow(Owner().Parent()); }
    void OnDestroyed() override { World::Get().DestroyNow(&Owner()); }
};

Teller* Tell(SceneObject* object, const char* word) {
    auto* teller = object->Add<Teller>();
    teller->word = word;
    return teller;
}

struct Fresh {
    Fresh() {
        // The reset comes before the clear, because ending objects left in the world can still
        // write to the story.
        World::Get().Reset();
        story.clear();
    }
    ~Fresh() { World::Get().Reset(); }
};

bool Near(const glm::vec3& a, const glm::vec3& b) { return glm::length(a - b) < 1e-3f; }

}  // namespace

TEST_CASE_FIXTURE(Fresh, "All frame steps come before any late step, kept objects first") {
    auto* scene = SceneObject::Create("scene");
    Tell(scene, "s");
    auto* kept = SceneObject::Create("kept");
    Tell(kept, "k");
    World::Get().Keep(*kept);
    // Drops what was written at creation, so the comparison covers exactly one frame. The kept
    // object was made second and must still come first.
    story.clear();
    World::Get().Frame(0.01f);
    CHECK(story == "kstart sstart kframe sframe klate slate ");
}

TEST_CASE_FIXTURE(Fresh, "A component is created at its object's first activation") {
    auto* parent = SceneObject::Create("parent");
    parent->SetActive(false);
    auto* child = SceneObject::Create("child", parent);
    Tell(child, "c");
    World::Get().Frame(0.01f);
    CHECK(story.empty());
    parent->SetActive(true);
    // Creation happens inside SetActive itself, while the start is left to a later frame, so
    // nothing else is written yet.
    CHECK(story == "ccreated ");
}

TEST_CASE_FIXTURE(Fresh, "A broken component does not stop the others") {
    LogCapture log;
    auto* object = SceneObject::Create("object");
    object->Add<Thrower>();
    Tell(object, "x");
    World::Get().Frame(0.01f);
    CHECK(story.find("xframe xlate") != story.npos);
    CHECK(log.Contains("broken"));
}

TEST_CASE_FIXTURE(Fresh, "References read as none once their object is gone") {
    auto* object = SceneObject::Create("object");
    Ref<Teller> teller = Tell(object, "t");
    Ref<SceneObject> held = object;
    object->Add<SelfEnder>();
    World::Get().Frame(0.01f);
    CHECK_FALSE(held);
    CHECK_FALSE(teller);
    // Teller was added first and finishes its frame step before SelfEnder ends the object. Its
    // closing hooks run inside DestroyNow, ahead of "after ".
    CHECK(story == "created tstart tframe tdisabled tdestroyed after ");

    Ref<SceneObject> later = SceneObject::Create("later");
    // The delay counts frame time: after 0.3 s the object is still there, after 0.6 s it is gone.
    World::Get().Destroy(later.Get(), 0.5f);
    World::Get().Frame(0.3f);
    CHECK(later);
    World::Get().Frame(0.3f);
    CHECK_FALSE(later);
}

TEST_CASE_FIXTURE(Fresh, "A hook may destroy what is being destroyed") {
    for (bool component : {true, false}) {
        Ref<SceneObject> parent = SceneObject::Create("parent"), child = SceneObject::Create("child", parent.Get());
        Ref<ParentEnder> ender = child->Add<ParentEnder>();
        component ? World::Get().DestroyNow(ender.Get()) : World::Get().DestroyNow(child.Get());
        // doctest cannot take a bare || apart, so the inner parentheses turn it into a single
        // value.
        CHECK_FALSE((parent || child || ender));
    }
}

TEST_CASE_FIXTURE(Fresh, "Messages reach every component that answers, and fit their argument") {
    auto* object = SceneObject::Create("object");
    Tell(object, "a");
    Tell(object, "b");
    story.clear();
    object->Send("Tell", 3);
    object->Send("Nobody");
    CHECK(story == "a3 b3 ");
}

TEST_CASE("Angles read back in their canonical form") {
    // Angles read back from 0 up to 360, so -10 becomes 350. A pitch of 180 turns into 0 with yaw
    // and roll turned by 180 each, and at a pitch of 270 yaw and roll share an axis, so 20 and 30
    // read as yaw 50.
    struct {
        glm::vec3 set, read;
    } cases[] = {{{180, 30, 0}, {0, 210, 180}},
                 {{90, 180, 0}, {90, 180, 0}},
                 {{270, 20, 30}, {270, 50, 0}},
                 {{-10, 350, 45}, {350, 350, 45}},
                 {{0, 0, 0}, {0, 0, 0}}};
    for (auto& c : cases) {
        const glm::vec3 read = ToEuler(FromEuler(c.set));
        INFO(c.set.x, " reads as ", read.x, " ", read.y, " ", read.z);
        CHECK(Near(read, c.read));
    }
    // y up, left-handed: a quarter turn about y takes forward to the right.
    CHECK(Near(FromEuler({0, 90, 0}) * glm::vec3(0, 0, 1), {1, 0, 0}));
    CHECK(Near(FromEuler({90, 0, 0}) * glm::vec3(0, 0, 1), {0, -1, 0}));
}

TEST_CASE_FIXTURE(Fresh, "A new parent keeps the pose in the world, or the local one") {
    auto* table = SceneObject::Create("table");
    table->transform.SetLocalPosition({3, 0, 1});
    table->transform.SetLocalEuler({0, 180, 0});
    table->transform.SetLocalScale({2, 2, 2});
    auto* card = SceneObject::Create("card");
    card->transform.SetLocalPosition({1, 2, 3});
    card->SetParent(table);
    CHECK(Near(card->transform.Position(), {1, 2, 3}));
    CHECK(Near(card->transform.LossyScale(), {1, 1, 1}));
    card->SetParent(nullptr);
    // With false the local 1, 2, 3 is kept: doubled to 2, 4, 6, turned to -2, 4, -6 and moved by
    // 3, 0, 1, it ends at 1, 4, -5.
    card->SetParent(table, false);
    CHECK(Near(card->transform.Position(), {1, 4, -5}));
}
