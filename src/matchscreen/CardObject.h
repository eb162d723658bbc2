#pragma once
#include <string>
#include <string_view>

#include "engine/render/Renderer.h"
#include "presentation/BoardCard.h"
#include "presentation/CardComposite.h"

class UIDragCard;

// Where a card is or goes, seen from its parent.
struct CardPose {
    glm::vec3 place{0}, angles{0};
    float scale = 0.1f;
};

// One card on the board: shows the card of the match, and turns what the pointer does to it into moves. It knows no
// rules and keeps no state of the match. Made from the template Card.
//
// Its sources: CardObject.cpp (looks), CardInput.cpp (the pointer), CardTargeting.cpp (lines to its targets).
class CardObject final : public BoardCard {
public:
    static CardObject* Of(Card card);  // null for a card without an object

    engine::Ref<engine::SceneObject> cardFront, cardBack, cardBackFoil;
    engine::Ref<engine::SceneObject> cardItems;  // figures and all that lies on the card
    engine::Ref<engine::SceneObject> outline;    // glows around a card that may be chosen
    CardList _targetList;                        // picked so far, while this card acts

    // Moves there, out of whatever it hangs under. What is on its way there already is left alone.
    void Place(const CardPose& pose, float seconds = 0.5f, float delay = 0);
    // Something else moves it from now on.
    void Release() { placedUntil = 0; }
    // The same under a parent; turns at once.
    void PlaceUnder(engine::SceneObject& parent, const CardPose& pose, float seconds);

    void SetCard(Card card);
    void UpdateFace();
    void UpdateExhausted();
    bool IsHeldUp() const;  // before the player's eyes, to be read
    void SetCardBack(int number);
    void HighlightCard(bool isOn);
    void SetHighlightColor(std::string_view color);  // "red", "purple", or "auto"
    void SwayWith(CardObject& host, bool isOn);      // an attached card, under a foil one that is held up
    glm::vec3 RestPosition() const;                  // its place on the table
    bool IsAtRestPosition() const;
    bool IsAnimating() const;  // the board waits for it

    bool ShowsFoil() const override;
    bool IsClicked() const override;

    // --- drag and pointer ---
    void BlockDragCard(float seconds);
    void UnBlockDragCard();
    bool DidCardMove() const;

    // --- targeting lines ---
    void StartTargetingLines();  // one that follows the pointer, a moment later
    bool HasTargetingLine() const;
    void RemoveTargetingLines();
    void RemoveCurrentTargetingLine();
    void UnhighlightTargetedCards();
    void CreateDelayedTargetingLine(Card target);
    void PointAt(Card target);  // at once: the other side has chosen it
    engine::Ref<engine::SceneObject> CurrentTargetingLine;

    void OnFrame(float seconds) override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerUp(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;
    void OnPointerEnter(engine::PointerEvent& event) override;
    void OnPointerExit(engine::PointerEvent& event) override;
    static void Describe(engine::Type<CardObject>& type);

private:
    UIDragCard& Dragger() const;
    bool MayPlay() const;  // the local player, in his turn
    void Zoom();
    void GoBack();
    void StartingDrag();
    void Drop();
    void ChooseTarget(bool isWeapon);
    struct Figure;
    struct Figures;
    Figures Count(bool isLarge) const;
    void UpdateFigures();
    void ShowFigure(const char* name, const Figure& figure, bool isLarge, float side);
    void ShowDigits(const Figure& figure, bool isLarge, float side);
    engine::SceneObject* Item(const std::string& name) const;
    CardList HighlightedUnderPointer(bool& isSelf) const;

    bool onPress = false;
    bool currentlyHovering = false;
    float blockDragCountDown = 0;
    glm::vec3 firstClickPos{0}, firstRotation{0};
    CardPose aim;  // of the last Place
    float placedUntil = 0;
    bool wasHeldUp = false;
    std::string shownFigures;
};
