#include "shop/MerchantTab.h"

#include <algorithm>

#include "cardmodel/OrvantaCard.h"
#include "core/AudioManager.h"
#include "engine/render/Camera.h"
#include "matchscreen/CameraControl.h"
#include "matchscreen/CardInfoPanel.h"
#include "presentation/BasicCardObjectFactory.h"
#include "shop/CardLibrary.h"
#include "shop/Merchant.h"
#include "tween/sTween.h"

using namespace engine;

namespace {

constexpr float COLUMN = 40, MOVE_TIME = 0.5f;
constexpr int CARDS_A_FRAME = 3;  // a face is composed when it is first drawn

}  // namespace

void MerchantTab::Play(bool isPlay) {
    isPlaying = isPlay;
    OnPlay(isPlay);
    isPlay ? Redraw() : DeleteCards();
}

void MerchantTab::DrawCards(int indexPage) {
    DeleteCards();
    if (!isPlaying) return;
    count = Collect();
    maxPage = std::max(0, (count - 1) / PageSize());
    currentPage = std::clamp(indexPage, 0, maxPage);
}

void MerchantTab::DoUpdate(float seconds) {
    for (int i = 0; i < CARDS_A_FRAME; ++i) DrawNext();
    OnUpdate(seconds);
}

void MerchantTab::DrawNext() {
    const int slot = SlotsShown(), index = FirstOfPage() + slot;
    if (slot >= PageSize() || index >= count) return;
    SceneObject* object = BasicCardObjectFactory::GetObject(false);
    auto& card = *object->Get<BasicCard>();
    object->transform.SetLocalPosition(PlaceOf(slot));
    object->transform.SetLocalEuler({0, 0, 0});
    cards.emplace_back(&card);
    ShowCard(card, index);
    object->transform.SetLocalScale(object->transform.LocalScale() * Layout().scale);
    card.SetManager(Merchant::Instance());
}

glm::vec3 MerchantTab::PlaceOf(int slot) const {
    const Grid grid = Layout();
    const float column = float(slot % grid.columns) - float(grid.columns - 1) / 2,
                row = float(slot / grid.columns) - float(grid.rows - 1) / 2;
    return {-column * COLUMN * grid.scale, 1, row * grid.rowHeight * grid.scale};
}

void MerchantTab::DeleteCards() {
    if (held) OnPutBack(*held);
    CardInfoPanel::Reset();
    held = nullptr;
    count = 0;
    for (const auto& card : std::exchange(cards, {}))
        if (card)
            IsPooled() ? BasicCardObjectFactory::RecycleObject(&card->Owner())
                       : BasicCardObjectFactory::DeleteObject(&card->Owner());
}

// A panel stands at its right, for which a location is too broad.
glm::vec3 MerchantTab::HoldPlace() const {
    return CameraControl::GetShowCardPos() -
           glm::vec3(TemporaryCard(held->cardNumberAndSet)->IsLocation() ? 6 : 0, 0, 0);
}

void MerchantTab::OnMouseUp(BasicCard& card) {
    SceneObject& object = card.Owner();
    const auto slot = std::ranges::find(cards, &card, [](const auto& shown) { return shown.Get(); });
    if (held || slot == cards.end()) return;
    if (sTween::IsMoving(&object)) return sTween::Simulate(&object, 10);
    firstPosition = object.transform.LocalPosition();
    held = &card;
    object.SetParent(&Camera::Main()->Owner());
    sTween::moveTo(&object, MOVE_TIME, 0, HoldPlace());
    sTween::rotateTo(&object, MOVE_TIME, 0, CardLibrary::FacingPlayer(card.cardNumberAndSet));
    sTween::scaleTo(&object, MOVE_TIME, 0, object.transform.LocalScale() / Layout().scale);
    OnHold(card, FirstOfPage() + int(slot - cards.begin()));
}

void MerchantTab::PutBack() {
    if (!held) return;
    SceneObject& object = held->Owner();
    if (sTween::IsMoving(&object)) return sTween::Simulate(&object, 10);
    CardInfoPanel::Reset();
    object.SetParent(nullptr);
    sTween::moveTo(&object, MOVE_TIME, 0, firstPosition);
    sTween::rotateTo(&object, MOVE_TIME, 0, glm::vec3(0));
    sTween::scaleTo(&object, MOVE_TIME, 0, object.transform.LocalScale() * Layout().scale);
    BasicCard& card = *std::exchange(held, nullptr);
    OnPutBack(card);
}

void MerchantTab::TurnPage(int by) {
    const int wanted = currentPage + by;
    if (!held && wanted >= 0 && wanted <= maxPage) DrawCards(wanted);
}
