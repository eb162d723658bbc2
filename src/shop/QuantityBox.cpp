/*
 * Lets the player choose an amount within the limits of an offer that the caller hands over. Ask
 * stores the offer and brings the panel in, the step buttons change the amount, and Refresh
 * redraws texts and buttons from it. Confirming closes the box first and then passes the amount to
 * the offer's accept.
 */
#include "shop/QuantityBox.h"

#include <algorithm>
#include <utility>

#include "engine/scenefile/SceneValue.h"
#include "session/GameManager.h"
#include "session/Requests.h"

using namespace engine;

void QuantityBox::Ask(Offer newOffer) {
    offer = std::move(newOffer);
    amount = 1;
    title->text = offer.title;
    Refresh();
    Get<PanelAnimation>()->MoveIn();
}

void QuantityBox::Close() {
    offer = {};
    Owner().SetActive(false);
}

void QuantityBox::Refresh() {
    amountText->text = std::to_string(amount);
    total->text = offer.total ? offer.total(amount) : "";
    // Called without a check, unlike total and isAllowed, so an offer must bring a confirm text.
    confirmText->text = offer.confirm(amount);
    minus->interactable = amount > 1;
    plus->interactable = amount < offer.max;
    confirm->interactable = !offer.isAllowed || offer.isAllowed(amount);
}

void QuantityBox::OnButtonStep(int by) {
    GameManager::PressedGUIButton();
    // The inner max keeps clamp's bounds in order: an offer with max 0 still leaves the amount at
    // 1.
    amount = std::clamp(amount + by, 1, std::max(1, offer.max));
    Refresh();
}

void QuantityBox::OnButtonCancel() {
    GameManager::PressedGUIButton();
    Close();
}

// The offer goes with the first press, so that a second one buys nothing.
void QuantityBox::OnButtonConfirm() {
    if (GameManager::isServerProcessing) return;
    const auto accept = std::exchange(offer.accept, nullptr);
    if (!accept) return;
    GameManager::PressedGUIButton();
    Close();
    accept(amount);
}

void QuantityBox::Describe(Type<QuantityBox>& type) {
    FIELD(title).Required();
    type.Field("amount", &QuantityBox::amountText).Required();
    FIELD(total).Required();
    FIELD(confirmText).Required();
    FIELD(minus).Required();
    FIELD(plus).Required();
    FIELD(confirm).Required();
    CALL(OnButtonStep);
    CALL(OnButtonCancel);
    CALL(OnButtonConfirm);
}
