/*
 * Runs the visual effects for a known number of frames and reads the result from materials,
 * transforms and particle systems. The expected numbers rest on a frame of 1/60 second. Effects
 * that depend on the phase read it from the match made current by GameModel::Scope, so a frame has
 * to pass between a change of state and a check.
 */
#include "Cards.h"
#include "engine/Collider.h"
#include "match/GameModel.h"
#include "presentation/BoardCard.h"
#include "presentation/effects/CardOutline.h"
#include "presentation/effects/FoilEffect.h"
#include "presentation/effects/ParticleTiming.h"
#include "presentation/effects/TextureEffects.h"

using namespace engine;

TEST_CASE("Cards that share a highlight scroll it once a frame, and it is red while a card is sacrificed") {
    Cards driver;
    GameModel match;
    GameModel::Scope current(match);
    const auto material = std::make_shared<Material>();
    for (int i = 0; i < 3; ++i) {
        SceneObject* card = SceneObject::Create("Highlight");
        card->Add<PlaneRenderer>()->SetSharedMaterial(material);
        card->Add<CardHighlight>()->uvAnimationRate = {0, 6};
    }
    driver.Frame(2);
    // A rate of 6 a second over two frames of 1/60 gives 0.2. If each of the three cards scrolled
    // the shared material, it would be 0.6.
    CHECK(material->textureOffset.y == doctest::Approx(0.2f));
    CHECK(material->color == Color{1, 1, 1, 1});
    // The next frame adds 0.1, and the offset has to wrap to 0.05 instead of growing to 100.05.
    material->textureOffset.y = 99.95f;
    match.gameState.SetGameState(GameState::sacrifice);
    driver.Frame();
    CHECK(material->textureOffset.y == doctest::Approx(0.05f).epsilon(0.01));
    CHECK(material->color == Color{1, 0, 0, 1});
}

TEST_CASE("The outline follows the phase, the pointer and the hand-set colour") {
    Cards driver;
    GameModel match;
    GameModel::Scope current(match);
    SceneObject* camera = SceneObject::Create("Camera");
    camera->tag = "MainCamera";
    camera->Add<Camera>();
    const auto addCard = [](float x) {
        SceneObject* card = SceneObject::Create("Card");
        card->transform.SetPosition({x, 0, 10});
        card->Add<BoardCard>();
        // The colliders span x from -2 to 2 and from 3 to 7, so the pointer can be over only one
        // card.
        card->Add<Collider>()->size = {4, 4, 0};
        SceneObject* outline = SceneObject::Create("outline", card);
        outline->Add<QuadRenderer>();
        return outline->Add<CardOutline>();
    };
    CardOutline* pointed = addCard(0);
    CardOutline* other = addCard(5);
    const auto look = [](CardOutline* outline) {
        const Color& color = outline->Get<Renderer>()->SharedMaterial()->color;
        // Green is tested first, so a colour strong in both green and blue reads as green, and
        // whatever is strong in neither reads as red.
        return color.g > 0.8f ? "green" : color.b > 0.8f ? "purple" : "red";
    };
    // The middle of the 1280 x 720 screen, where the card at x = 0 lies.
    driver.Move({640, 360});
    const auto after = [&](GameState::GameStateType state) {
        match.gameState.SetGameState(state);
        driver.Frame();
        return std::string(look(pointed)) + " " + look(other);
    };
    CHECK(after(GameState::sacrifice) == "red red");
    CHECK(after(GameState::action) == "green green");
    // While a target is chosen only the card under the pointer changes: purple here, red once
    // IsAttacking is set.
    CHECK(after(GameState::target) == "purple green");
    match.gameData.IsAttacking = true;
    CHECK(after(GameState::target) == "red green");
    // IsAttacking stays true from here on, so the purple below comes from the other side's turn
    // and the hand-set colour. Back in the action phase both outlines are green again.
    match.curSide = OwnerSideEnum::Enemy;
    pointed->SetColor("purple");
    other->SetColor("blue");
    CHECK(after(GameState::target) == "purple green");
    CHECK(after(GameState::action) == "green green");
}

TEST_CASE("Fades and particles keep their times") {
    Cards driver;
    SceneObject* faded = SceneObject::Create("Faded");
    const auto* plane = faded->Add<PlaneRenderer>();
    faded->Add<FadeTexturePingPong>();
    const auto alpha = [&] { return const_cast<PlaneRenderer*>(plane)->SharedMaterial()->color.a; };
    // Thirty frames are half a second, so alpha falls from 1 to 0.1 in one second and climbs back
    // in the next.
    for (float expected : {0.55f, 0.1f, 0.55f, 1.f}) {
        driver.Frame(30);
        CHECK(alpha() == doctest::Approx(expected).epsilon(0.05));
    }

    SceneObject* late = SceneObject::Create("Late");
    // The object stays inactive until its times are set, so the delay starts with them.
    late->SetActive(false);
    auto* particles = late->Add<ParticleSystem>();
    auto* timing = late->Add<DelayedEmit>();
    timing->secondsToDelay = timing->secondsToEmit = 1;
    timing->shouldStopEmitting = timing->shouldDestroyToo = true;
    timing->secondsUntilDestroy = 2;
    late->SetActive(true);
    const Ref object = late;
    // The samples fall at 0.5, 1.5 and 2.5 seconds: before, during and after the one second of
    // emission.
    for (bool emits : {false, true, false}) {
        driver.Wait(0.5);
        CHECK(particles->IsEmitting() == emits);
        driver.Wait(0.5);
    }
    // At 3.2 seconds the object is gone: 1 second of delay plus 2 until destruction, not counted
    // from the end of emission, which would make 4.
    driver.Wait(0.2);
    CHECK_FALSE(object);
}

TEST_CASE("A foil shimmers on, and sways only while the card is held before the camera") {
    Cards driver;
    SceneObject* camera = SceneObject::Create("Camera");
    camera->Add<Camera>();
    SceneObject* card = SceneObject::Create("Card", camera);
    SceneObject* part = SceneObject::Create("Part", card);
    SceneObject* foil = SceneObject::Create("Foil", part);
    auto* plane = foil->Add<PlaneRenderer>();
    auto* effect = foil->Add<FoilEffect>();
    effect->mainObject = card;
    effect->hoverObject = part;
    const auto sways = [&] { return part->transform.LocalRotation() != glm::quat(1, 0, 0, 0); };
    for (const auto& [distance, expected] : {std::pair{50.f, true}, {70.f, false}}) {
        card->transform.SetLocalPosition({0, 0, distance});
        driver.Frame(30);
        // The comparison is exact, so at distance 70 the rotation has to be back at identity, not
        // just close to it.
        CHECK(sways() == expected);
    }
    CHECK(plane->SharedMaterial()->textureOffset != glm::vec2(0));
}
