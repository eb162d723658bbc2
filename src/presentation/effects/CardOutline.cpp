/*
 * Colours a card's outline anew each frame from the state of the game. While the player picks
 * targets, it depends on what lies under the pointer and on whether this card is part of the
 * choice. SetColor can fix a colour from outside, which OnFrame respects while the enemy chooses
 * or the player observes, until the next action state. All ways end in Show, which writes to the
 * material.
 */
#include "presentation/effects/CardOutline.h"

#include <optional>

#include "cardmodel/SpecificCard.h"
#include "engine/Collider.h"
#include "engine/Input.h"
#include "engine/base/Clock.h"
#include "match/GameModel.h"
#include "presentation/BoardCard.h"

using namespace engine;

namespace {

constexpr unsigned UNTOUCHABLE_LAYER = 9;

glm::vec2 PointerPosition() {
    const Input& input = Input::Get();
    const Input::Touch* latest = nullptr;
    for (const auto& touch : input.Touches())
        if (!latest || touch.updated > latest->updated) latest = &touch;
    // The newest touch counts only if it is more recent than the last mouse update, so touch and
    // mouse can be used in turn.
    return latest && latest->updated > input.MouseUpdated() ? latest->position : input.MousePosition();
}

// Every outline asks for it, but it changes once a frame.
SceneObject* UnderPointer() {
    static long frame = -1;
    static Ref<SceneObject> object;
    if (frame != Clock::FrameCount()) {
        frame = Clock::FrameCount();
        const Camera* camera = Camera::Main();
        const auto hit =
            camera ? Raycast(camera->RayThrough(PointerPosition()), ~(1u << UNTOUCHABLE_LAYER)) : std::nullopt;
        // Remembered even when nothing was hit, so that a miss costs one raycast a frame too.
        object = hit ? &hit->collider->Owner() : nullptr;
    }
    return object.Get();
}

}  // namespace

void CardOutline::SetColor(std::string_view color) {
    // Another name shows green and gives the colour back to the game state.
    manuallySet = color == "purple" || color == "green" || color == "red";
    Show(manuallySet ? color : "green");
}

void CardOutline::OnFrame(float) {
    switch (GameModel::CurGameState()) {
        case GameState::sacrifice:
            return Show("red");
        case GameState::target:
            if (GameModel::CurSide() == OwnerSideEnum::Enemy || GameModel::Record().mpIsObserving) {
                if (!manuallySet) Show("green");
            } else if (const SceneObject* under = UnderPointer()) {
                // With nothing under the pointer the outline keeps its last colour. A selected
                // card is red during an attack and purple otherwise.
                Show(!IsSelected(*under) ? "green" : GameModel::Data().IsAttacking ? "red" : "purple");
            }
            return;
        case GameState::action:
            manuallySet = false;
            return Show("green");
        default:
            return;
    }
}

bool CardOutline::IsSelected(const SceneObject& underPointer) const {
    const auto* card = Owner().GetInParents<BoardCard>(true);
    if (!card) return false;
    if (&underPointer == &card->Owner() || card->IsClicked()) return true;
    // The attacker and the targets it has already chosen stay marked when the pointer is
    // elsewhere. There may be no attacker, so it is checked first.
    const Card attacker = GameModel::Data().Attacker;
    return attacker && (attacker == card->cardScript || attacker->Script().SelectedTargetsContains(card->cardScript));
}

void CardOutline::Show(std::string_view color) {
    auto* renderer = Get<Renderer>();
    if (!renderer) return;
    constexpr float WHILE_READING = 0.4f;  // before the player's eyes it is a broad band
    Color tint = color == "red" ? Hex(0xFF3B25) : color == "purple" ? Hex(0xB45CFF) : Hex(0x4DF06A);
    if (const auto* card = Owner().GetInParents<BoardCard>(true); card && card->IsClicked()) tint.a = WHILE_READING;
    // This runs every frame, so the material is touched only when the tint, including its alpha,
    // really differs.
    if (renderer->SharedMaterial()->color != tint) renderer->OwnMaterial().color = tint;
}
