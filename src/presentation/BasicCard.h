#pragma once
#include <array>
#include <string>
#include <vector>

#include "presentation/CardComposite.h"
#include "presentation/CountText.h"
#include "presentation/DelayedLoadTexture.h"

// A screen that owns flat cards and hears what the pointer does to them. Each operation gets the card's object.
class ICardManager {
public:
    virtual ~ICardManager() = default;
    virtual void OnCardOver(engine::SceneObject& card) = 0;
    virtual void OnCardOut(engine::SceneObject& card) = 0;
    virtual void OnCardDown(engine::SceneObject& card) = 0;
    virtual void OnCardUp(engine::SceneObject& card) = 0;
    virtual void OnCardUpOverGUI(engine::SceneObject&) {}
    virtual void OnCardDrag(engine::SceneObject& card) = 0;
};

// A card outside the match: in the shop, in packs, drafts and rewards. Sits on the template BasicCard. It shows the
// composed face, or for what has none (sleeves, mats, packs) its picture.
class BasicCard : public engine::Component {
public:
    int cardNumberAndSet = 0;
    ICardManager* manager = nullptr;  // whoever sets it takes it away before it goes
    engine::Ref<engine::SceneObject> cardFront, foil, blockchainFoil, blockchainFrame, cardBack, cardItems;
    // The places of the digits of up to three counters beside the card.
    std::vector<engine::Ref<engine::SceneObject>> numOnes, numTens, numHundreds, numThousands;

    void SetCard(int theCardNumberAndSet);
    void SetCard(int cardNo, const std::string& imageName);  // a picture instead of a card
    void SetInfo(Card card);
    void SetManager(ICardManager* mgr) { manager = mgr; }
    CountText* GetCount(int type);  // null when the template has no places for it
    void ResetForPool();

    void OnCreated() override;
    void OnPointerDown(engine::PointerEvent&) override;
    void OnPointerUp(engine::PointerEvent&) override;
    void OnPointerEnter(engine::PointerEvent&) override;
    void OnPointerExit(engine::PointerEvent&) override;
    void OnDrag(engine::PointerEvent&) override;
    static void Describe(engine::Type<BasicCard>& type);

private:
    void Prepare();
    void SetFront(Card card);
    void SetFoil(Card card, bool isComposed);
    void SetSize(bool isPlaymat);
    void SetStats(Card card);
    void ShowNumber(const char* place, int number);
    DelayedLoadTexture& Loader() const { return *cardFront->GetOrAdd<DelayedLoadTexture>(); }
    engine::Renderer& Front() const { return *cardFront->Get<engine::Renderer>(); }

    std::array<engine::Ref<CountText>, 3> counts;
};
