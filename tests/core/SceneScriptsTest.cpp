/*
 * Runs the scene scripts against a simulated clock and looks at what they leave behind: pixels,
 * positions, destroyed objects and requests for a scene. Those requests go through a global hook,
 * which the cases replace with a lambda that writes to a local string. The hook must therefore be
 * put back before the case ends, or it would refer to a string that is gone.
 */
#include "Kit.h"
#include "core/SessionHooks.h"
#include "core/scene/Placement.h"
#include "core/scene/SceneFades.h"
#include "core/scene/SceneScripts.h"
#include "core/ui/ControlHelpers.h"
#include "engine/render/ParticleSystem.h"

TEST_CASE("A scene that fades out darkens, then asks for the next one") {
    Kit kit(64, 64);
    kit.Box({64, 64}).Add<Image>();
    std::string asked;
    const auto before = std::exchange(SessionHooks::LoadScene, [&](const std::string& scene) { asked = scene; });
    SceneObject::Create("Fade")->Add<FadeOutScene>()->nextSceneName = "Lobby";
    // Reads the first byte of the pixel in the middle: row 32 of a picture 64 wide, at four bytes
    // a pixel.
    const auto brightness = [&] { return int(kit.Picture().pixels[(32 * 64 + 32) * 4]); };
    kit.Wait(0.9);
    CHECK(brightness() == 255);
    kit.Wait(1.6);
    // At 2.5 seconds the picture is half dark. Full brightness at 0.9 and the request between 3.9
    // and 4.1 fit an even fade from second 1 to second 4.
    CHECK(brightness() == doctest::Approx(128).epsilon(0.03));
    kit.Wait(1.4);
    CHECK(asked.empty());
    kit.Wait(0.2);
    CHECK(asked == "Lobby");
    CHECK(brightness() == 0);
    SessionHooks::LoadScene = before;
}

TEST_CASE("A way to another scene makes room first") {
    Kit kit;
    std::string asked;
    const auto before = std::exchange(SessionHooks::LoadScene, [&](const std::string& scene) { asked = scene; });
    auto* way = SceneObject::Create("Way")->Add<LoadSceneWorkaround>();
    const Ref<SceneObject> heavy = SceneObject::Create("Heavy");
    // The list also names the script's own object, which has to live on until it has asked for the
    // scene.
    way->gameObjectsToDestroy = {heavy, Ref(&way->Owner())};
    way->loadSceneOnStartup = "Lobby";
    kit.Frame(3);
    // Taking the value out also clears it, so the later check sees a new request.
    CHECK(std::exchange(asked, "") == "Lobby");
    way->Owner().Send("DestroyScene", std::string("WorldMap"));
    kit.Wait(0.5);
    CHECK_FALSE(heavy);
    CHECK(asked == "WorldMapProxy");  // which leads on
    SessionHooks::LoadScene = before;
}

TEST_CASE("An effect stops emitting and goes; one that is gone earlier harms nothing") {
    Kit kit;
    Ref<SceneObject> effects[2];
    for (auto& effect : effects) {
        effect = SceneObject::Create("Effect");
        effect->Add<ParticleSystem>();
        effect->Add<ParticleSystemFixer>();
    }
    kit.Wait(1);
    CHECK(effects[0]->Get<ParticleSystem>()->IsEmitting());
    // Goes before its own time is up, so whatever is still due for it must cope with a missing
    // object.
    World::Get().DestroyNow(effects[1].Get());
    kit.Wait(1.3);
    CHECK_FALSE(effects[0]->Get<ParticleSystem>()->IsEmitting());
    // 4.3 seconds have passed by now; the reference turns false once the object is destroyed.
    kit.Wait(2);
    CHECK_FALSE(effects[0]);
}

TEST_CASE("An anchored object stays at its side of the screen") {
    for (const bool tilted : {false, true}) {
        Kit kit(1600, 900);
        SceneObject* eye = SceneObject::Create("World Camera");
        eye->Add<Camera>();
        eye->transform.SetPosition({1, 8, -10});
        if (tilted) eye->transform.SetLocalEuler({40, 10, 0});
        SceneObject* object = SceneObject::Create("Object");
        object->transform.SetPosition({0, 1, 2});
        object->Add<ScreenAnchor>()->side = ScreenAnchor::AnchorSide::Right;
        for (const int width : {1600, 1000}) {
            kit.Resize(width, 900);
            const glm::vec3 at = object->transform.Position();
            // The object sits at 95% of the width, so at 1520 of 1600 and 950 of 1000 pixels. It
            // gets there by moving along x alone, even under a turned camera.
            CHECK(eye->Get<Camera>()->WorldToScreen(at).x == doctest::Approx(0.95 * width).epsilon(0.001));
            CHECK(at.y == doctest::Approx(1));
            CHECK(at.z == doctest::Approx(2));
        }
    }
}

TEST_CASE("A thing beside a text finds the top of its second paragraph") {
    Kit kit;
    SceneObject* page = SceneObject::Create("Text");
    page->transform.SetLocalEuler({90, 0, 0});  // lies on the table: its top points to +z
    auto* text = page->Add<TextMesh>();
    text->text = "First\nSecond";
    text->pivot = {0, 1};
    auto* align = SceneObject::Create("Marker")->Add<TextAlignToTop>();
    align->textMesh = text;
    const auto place = [&] {
        kit.Frame();
        return align->GetTransform().Position().z;
    };
    const float whole = place();
    align->alignToSecondParagraph = true;
    const float second = place();
    // The layout's own measure is divided into world units, to compare it with the marker's
    // position.
    const float line = text->Layout().Lines()[1].top / TextMesh::UNITS;
    CHECK(whole - second == doctest::Approx(line).epsilon(0.1));
    text->text = "First";
    // With no second paragraph left, the marker falls back to the top of the whole text.
    CHECK(place() == doctest::Approx(whole).epsilon(0.1));
}

TEST_CASE("A field for letters and digits gives back what it had") {
    Kit kit;
    SceneObject& box = kit.Box({300, 60});
    SceneObject& label = kit.Box({300, 60}, &box);
    label.name = "Text";
    label.Add<Text>();
    box.Add<Image>();
    auto* field = box.Add<InputField>();
    box.Add<InputFieldAlphanumericAndSpace>();
    // The click gives the field the focus, so that typing reaches it.
    kit.Click("Box");
    kit.Type("My deck 1");
    kit.Type("!");
    CHECK(field->Value() == "My deck 1");
    field->Set("");
    kit.Type("<b>");
    // The letter b would be allowed, yet it does not stay: the field returns to its earlier text
    // as a whole instead of dropping single characters.
    CHECK(field->Value().empty());
}
