#include "matchscreen/CameraControl.h"

#include <cmath>

#include "engine/Input.h"
#include "engine/render/Camera.h"
#include "engine/ui/Pointer.h"
#include "match/GameModel.h"
#include "matchscreen/Gameplay.h"
#include "matchscreen/Playmat.h"
#include "presentation/CardComposite.h"
#include "session/GameManager.h"
#include "tween/sTween.h"

using namespace engine;
using Position = CameraControl::CameraPosition;

namespace {

struct Pose {
    glm::vec3 position;
    float pitch;
};

Pose PoseOf(Position position) {
    switch (position) {
        case Position::All:
            return {{0.3f, 33, 16.7f}, 70};
        case Position::Hand:
            return {{0.6f, 12, 19}, 90};
        case Position::Enemy:
        case Position::EnemyHand:
            return {{-0.1f, 21.1f, -2}, 70};
        default:
            return {{-0.1f, 23.9f, 16}, 85};
    }
}

// No dialog or tip is read, and nothing is being shown.
bool MayPlayerMove() {
    Gameplay* game = Gameplay::Instance();
    return game && !game->blockedInput && !game->exiting && game->CanDrawOtherGUI();
}

}  // namespace

void CameraControl::OnStart() {
    const Pose pose = PoseOf(Position::All);
    sTween::stop(&Owner());
    GetTransform().SetLocalPosition(pose.position);
    GetTransform().SetLocalEuler({pose.pitch, 180, 0});
    curPosition = Position::All;
    GameManager::screenManagerObject = &Owner();  // for swipes
}

void CameraControl::MoveCamera(CameraPosition target) {
    Camera* camera = Camera::Main();
    Gameplay* game = Gameplay::Instance();
    if (!camera || GameModel::IsSimulating() || (game && (game->blockedInput || game->waitForInput))) return;
    const Pose pose = PoseOf(target);
    sTween::moveTo(&camera->Owner(), 0.5f, 0, pose.position);
    sTween::rotateTo(&camera->Owner(), 0.5f, 0.f, glm::vec3(pose.pitch, 180, 0));
    curPosition = target;
    if (game && game->clickedCard) game->HideCard();
}

void CameraControl::CycleCamera() {
    switch (curPosition) {
        case Position::Hand:
            return MoveCamera(Position::Player);
        case Position::Player:
            return MoveCamera(Position::All);
        case Position::All:
            return MoveCamera(Position::Enemy);
        default:
            return MoveCamera(Position::Hand);
    }
}

void CameraControl::CycleCameraDown() {
    switch (curPosition) {
        case Position::Hand:
            return MoveCamera(Position::Enemy);
        case Position::Player:
            return MoveCamera(Position::Hand);
        case Position::All:
            return MoveCamera(Position::Player);
        default:
            return MoveCamera(Position::All);
    }
}

// A narrow window shows as much of the board's breadth as one of 3:2, so that nothing of it lies below the panels.
void CameraControl::FitBoard() const {
    constexpr float LENS = 62, NARROW = 1.5f;
    if (Camera* camera = Get<Camera>())
        camera->fieldOfView =
            glm::degrees(2 * std::atan(std::tan(glm::radians(LENS) / 2) * std::max(1.f, NARROW / camera->Aspect())));
}

void CameraControl::OnFrame(float) {
    FitBoard();
    if (!MayPlayerMove() || Pointer::Get().WroteText()) return;
    const Input& input = Input::Get();
    const auto pressed = [&](Key digit, Key keypad) { return input.WasPressed(digit) || input.WasPressed(keypad); };
    if (pressed(Key::Digit1, Key::Keypad1)) return MoveCamera(Position::Hand);
    if (pressed(Key::Digit2, Key::Keypad2)) return MoveCamera(Position::Player);
    if (pressed(Key::Digit3, Key::Keypad3)) return MoveCamera(Position::All);
    if (pressed(Key::Digit4, Key::Keypad4)) return MoveCamera(Position::Enemy);
    if (input.Wheel().y == 0 || sTween::IsMoving(&Owner()) || Pointer::Get().IsOverInterface()) return;
    input.Wheel().y > 0 ? CycleCamera() : CycleCameraDown();
}

void CameraControl::OnSwipeUp() {
    if (MayPlayerMove()) CycleCameraDown();
}

void CameraControl::OnSwipeDown() {
    if (MayPlayerMove()) CycleCamera();
}

void CameraControl::OnSwipeLeft() {
    if (Gameplay* game = Gameplay::Instance()) game->ShowNeighbour(1);
}

void CameraControl::OnSwipeRight() {
    if (Gameplay* game = Gameplay::Instance()) game->ShowNeighbour(-1);
}

glm::vec3 CameraControl::GetShowCardPos() { return {0, 0, Gameplay::Instance() ? 5 : 50}; }

glm::vec3 CameraControl::GetShowCardRot(Card card) {
    constexpr glm::vec3 FACE{90, 180, 0}, BACK{90, 180, 180}, ACROSS{0, 270, 90};
    if (!card) return FACE;
    const bool isOpen = GameModel::GraveyardContains(card) || GameModel::RemovedContains(card) ||
                        (GameModel::HandContains(card) && !Playmat::IsHandHidden(card->OwnerSide));
    if (Playmat::IsSecret(card) && !isOpen) return BACK;
    return card->IsLocation() && !card->IsPlayedFaceDown ? ACROSS : FACE;
}

glm::vec2 CameraControl::SizeOfShownCard() {
    constexpr float DISTANCE = 50;  // of a card at scale 1; in a match both are a tenth
    const Camera* camera = Camera::Main();
    const float visible = 2 * DISTANCE * std::tan(glm::radians(camera ? camera->fieldOfView : 60) / 2);
    return glm::vec2(CardComposite::WIDTH, CardComposite::HEIGHT) / visible;
}

void CameraControl::Describe(Type<CameraControl>& type) {
    CALL(OnSwipeLeft);
    CALL(OnSwipeRight);
    CALL(OnSwipeUp);
    CALL(OnSwipeDown);
}
