#include "matchscreen/Popup.h"

#include <algorithm>

#include "engine/Collider.h"
#include "engine/Input.h"
#include "engine/render/Graphics.h"
#include "engine/render/Renderer.h"
#include "engine/scenes/Scenes.h"
#include "matchscreen/CameraControl.h"
#include "matchscreen/CardInfoPanel.h"
#include "matchscreen/Gameplay.h"
#include "presentation/BasicCard.h"

using namespace engine;

namespace {

constexpr float DISTANCE = 4;    // before the camera
constexpr float HEIGHT = 0.56f;  // of the window's
constexpr float GAP = 0.05f;     // from the pointer, likewise
constexpr float HAND = 0.77f;    // where the player's hand begins, likewise
constexpr float PANELS = 410;    // the interface's right column or the explanations, in its own units
constexpr glm::vec2 CARD{34.4f, 47.67f};

Ref<Popup> instance;

}  // namespace

void Popup::SetPopup(Card shown) {
    Gameplay* game = Gameplay::Instance();
    Camera* camera = Camera::Main();
    if (!game || !camera || !game->CanDrawOtherGUI()) return Hide();
    if (!instance) {
        SceneObject* flat = Instantiate("BasicCard", &camera->Owner());
        flat->Get<Collider>()->SetEnabled(false);  // the pointer sees through it
        flat->Get<SortingGroup>()->sortingOrder = 100;
        instance = flat->Add<Popup>();
    }
    instance->card = shown;
    instance->Owner().SetActive(true);
    instance->Get<BasicCard>()->SetInfo(shown);
    CardInfoPanel::ShowKeywordsForCard(shown, true);
    instance->Place();
}

// On the pointer's inner side, with the explanations beyond.
void Popup::Place() {
    Camera* camera = Camera::Main();
    const glm::vec2 window(Graphics::Get().Width(), Graphics::Get().Height()), mouse = Input::Get().MousePosition();
    if (!camera || mouse.x <= 0 || mouse.y <= 0 || mouse.x >= window.x || mouse.y >= window.y) return;
    const glm::vec3 angles = CameraControl::GetShowCardRot(card);
    const bool isAcross = card->IsLocation() && angles.x == 0;
    const glm::vec2 size = (isAcross ? glm::vec2(CARD.y, CARD.x) : CARD) / CARD.y * HEIGHT;  // in window heights
    const glm::vec2 pointer = mouse / window.y;
    const bool isRight = mouse.x < window.x / 2;
    const float aspect = camera->Aspect(), panels = PANELS / std::max(1080.f, 1920 / aspect);
    const float left = isRight || isAcross ? 0 : panels;  // locations have no explanations
    const float x = std::min(std::max(pointer.x + (isRight ? 1.f : -1.f) * (GAP + size.x / 2), left + size.x / 2),
                             aspect - panels - size.x / 2);
    const float lowest = pointer.y > HAND ? HAND : 0.99f;  // the other cards of the hand stay in sight
    const float y = std::clamp(pointer.y, size.y / 2 + 0.01f, lowest - size.y / 2);
    const float visible = 2 * DISTANCE * std::tan(glm::radians(camera->fieldOfView) / 2);
    GetTransform().SetLocalPosition({(x - aspect / 2) * visible, (0.5f - y) * visible, DISTANCE});
    GetTransform().SetLocalEuler(angles);
    GetTransform().SetLocalScale(glm::vec3(HEIGHT * visible / CARD.y));
    CardInfoPanel::Place(isRight, {(x - size.x / 2) / aspect, y - size.y / 2, size.x / aspect, size.y});
}

void Popup::Hide() {
    if (!IsShown()) return;
    instance->Owner().SetActive(false);
    CardInfoPanel::Reset();
}

bool Popup::IsShown() { return instance && instance->Owner().ActiveSelf(); }
