#include "matchscreen/UIDragCard.h"

#include "matchscreen/Gameplay.h"
#include "session/GameManager.h"

using namespace engine;

bool UIDragCard::MayDrag() {
    Gameplay* game = Gameplay::Instance();
    return GameManager::buttonPressCountdown <= 0 && (!game || (game->CanDrawOtherGUI() && !game->IsInputBlocked()));
}

void UIDragCard::OnPointerDown(PointerEvent& event) {
    if (!MayDrag() || !event.pressCamera) return;
    isPressed = true;
    last = event.worldPoint;
    normal = event.pressCamera->GetTransform().Rotation() * glm::vec3(0, 0, -1);
}

void UIDragCard::OnDrag(PointerEvent& event) {
    if (!isPressed || !event.pressCamera || !MayDrag()) return;
    const auto point = MeetPlane(event.pressCamera->RayThrough(event.position), last, normal);
    if (!point) return;
    GetTransform().SetPosition(GetTransform().Position() + *point - last);
    last = *point;
}

void BGPlane::OnPointerClick(PointerEvent&) {
    if (Gameplay* game = Gameplay::Instance()) game->CardClick(Card());
}
